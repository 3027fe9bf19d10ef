/*
 * Checks the rules of box opening on small tables, without a played game: which pieces pass the
 * filter, which qualities the settings offer, how many boxes one request opens and what is told
 * about double boxes. The controls and models are shared between the tests, so `beforeEach` lays
 * the tables anew and `afterEach` takes back settings, stored switches and mocks.
 */
import { long } from 'com/common/connect/utils/long';
import { testScene } from 'com/f1/ui/testScene';
import { BagModel } from 'com/game/bag/model/BagModel';
import { ClientSettingId } from 'com/game/common/ClientSettingId';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { SM_MainBoxQuickLevelupHandler } from 'com/game/treasureBox/handlers';
import { EquipmentExcellentData } from 'com/zkProtocol/equip';
import { Equipment } from 'com/zkProtocol/item';
import { SM_MainBoxInfo, SM_MainBoxQuickLevelup } from 'com/zkProtocol/mainbox';
import { LocalStorage } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';

const { Box_EquipQuality, Box_Cond_1, Box_Cond_1_Val, Box_Cond_1_Val2, Box_Cond_2, Box_Cond_2_Val } = ClientSettingId;
/**
 * Writes into the given object itself and returns it, so on a shared control it changes the live
 * one.
 */
const fill = <T extends object>(object: T, fields: Partial<T>) => Object.assign(object, fields);
const value = (id: number, content: unknown) => ({ id, content: JSON.stringify(content) });

/**
 * Except for 117, the id of an item is also its quality, so a test picks a quality by
 * `itemModelId`. All items have the effect value 1800, on which the notice about double boxes
 * counts.
 */
function start(highestQualities = 0) {
  useTables({
    ITEMRESOURCE: [1, 2, 3, 4]
      .map((quality) => ({ id: quality, quality, effectValue: '1800' }))
      .concat([{ id: 117, quality: 1, effectValue: '1800' }]),
    BOXLEVELRESOURCE: [
      { id: 1, probabilityShow: ['70%', '30%'] },
      { id: 2, probabilityShow: ['0%', '0%', '5%'] },
      { id: 3, probabilityShow: ['0%', '0%', '0%', '0%', '0%', '1%'] },
      { id: 4, probabilityShow: ['0%'] },
    ],
    CONFIGVALUE: [
      value(100139, highestQualities),
      value(100112, ['2_x', '5_x']),
      { id: 100118, content: '21_22' },
      { id: 100119, content: '31' },
    ],
  });
}

beforeEach(() => {
  quiet('log', 'info', 'warn');
  testScene.start();
  start();
});
// A test that changes another stored switch has to add its name here, or the value reaches the
// tests after it.
afterEach(() => {
  ClientSettingId.clientSettings.clear();
  for (const name of ['isBattleScoreToggle', 'isAnd', 'isOpenBoxCountToggle']) {
    // The key ends in the player's id, which is null in these tests.
    LocalStorage.removeItem(`TreasureBoxDelegate_${name}_null`);
  }
  testScene.end();
  vi.restoreAllMocks();
});

describe('the filter', () => {
  const and = { isBattleScoreToggle: true, isAnd: true };
  const or = { isBattleScoreToggle: true, isAnd: false };
  // Values are places in the list of choices, where 0 asks for nothing. The table's "21_22"
  // therefore puts attribute 21 at 1 and attribute 22 at 2.
  const needs21 = { [Box_Cond_1]: 1, [Box_Cond_1_Val]: 1 };
  const needs22 = { [Box_Cond_2]: 1, [Box_Cond_2_Val]: 2 };

  // The columns are the name, the switches, the settings, the piece and whether it passes. A piece
  // has quality 1, no gain and no attributes unless its row says otherwise.
  it.each<[string, object, Record<number, number>, { quality?: number; gain?: number; has?: number[] }, boolean]>([
    ['wants nothing', {}, {}, {}, true],
    ['wants a better quality', {}, { [Box_EquipQuality]: 2 }, { quality: 2 }, false],
    ['wants that quality', {}, { [Box_EquipQuality]: 2 }, { quality: 3 }, true],
    ['wants a gain', and, {}, { gain: 0 }, false],
    ['wants a gain or an attribute, and has neither chosen', or, {}, { gain: 0 }, false],
    ['wants a gain and an attribute: only the attribute', and, needs21, { gain: 0, has: [21] }, false],
    ['wants a gain and an attribute: only the gain', and, needs21, { gain: 5 }, false],
    ['wants a gain and an attribute: both', and, needs21, { gain: 5, has: [21] }, true],
    ['wants a gain or an attribute: only the gain', or, needs21, { gain: 5 }, true],
    ['wants a gain or an attribute: the second one', or, needs22, { gain: 0, has: [22] }, true],
    ['wants an attribute that is missing', {}, needs21, { has: [22] }, false],
    ['wants one of two attributes', {}, { ...needs21, ...needs22 }, { has: [22] }, true],
    ['wants two attributes at once', {}, { ...needs21, [Box_Cond_1_Val2]: 1 }, { has: [21] }, false],
    ['has an empty condition', {}, { [Box_Cond_1]: 1 }, {}, true],
  ])('%s', (_, switches, settings, { quality = 1, gain = 0, has = [] }, passes) => {
    // The switches are setters, so this also writes them to `LocalStorage`.
    const boxes = fill(TreasureBoxControl.ins, switches);
    // `Object.entries` gives the ids as strings, while the settings are looked up by number.
    ClientSettingId.clientSettings = new Map(Object.entries(settings).map(([id, chosen]) => [Number(id), chosen]));
    vi.spyOn(EquipControl.ins, 'getChangeBattleScore').mockReturnValue(gain);
    // The filter asks only whether an attribute is there, so the amount of 1 has no part in the
    // result.
    const attributes = new Map(has.map((id) => [id, long.fromNumber(1)]));
    const excellentData = fill(new EquipmentExcellentData(), { attributes });
    // For a quality setting of 2 and a start of 1 the limit is 3: quality 2 fails and quality 3
    // passes.
    expect(boxes.isEquipmentSatisfy(fill(new Equipment(), { itemModelId: quality, excellentData }))).toBe(passes);
  });
});

// At level 2 the third chance is the first above 0%, and with three higher qualities the list
// starts at 3. At level 3 it is the sixth, yet the list starts at 4, since nine qualities from
// there already reach 12. Level 4 has no chance above 0% and starts at 1.
it.each([
  [0, 2, 1],
  [3, 1, 1],
  [3, 2, 3],
  [3, 3, 4],
  [3, 4, 1],
])('gives the settings room: %i higher qualities, box level %i', (higher, level, lowest) => {
  // Replaces the tables of `beforeEach` and has to come before the box info, from which the start
  // quality follows.
  start(higher);
  NewBoxModel.ins.updateMainBoxInfo(fill(new SM_MainBoxInfo(), { level }));
  expect(NewBoxModel.ins.startQuality).toBe(lowest);
  expect(TreasureBoxControl.ins.DelegateQualityConfig.map(({ quality }) => quality)).toEqual(
    Array.from({ length: 9 }, (_, i) => lowest + i),
  );
});

// The table gives the counts 1, 2 and 5. Choice 1 opens 2; choice 2 would open 5, but three
// tickets allow 3; choice 7 is past the end and falls back to the last count, 5.
it.each([
  ['as many as chosen', 1, 50, [2]],
  ['as many as there are tickets', 2, 3, [3]],
  ['the most for a choice that is gone', 7, 50, [5]],
  ['none without tickets', 2, 0, []],
])('opens %s', (_, choice, tickets, requests) => {
  vi.spyOn(BagModel.ins, 'getItemNumByModelId').mockReturnValue(tickets);
  vi.spyOn(BagModel.ins, 'checkIsEnough').mockReturnValue(tickets > 0);
  const boxes = TreasureBoxControl.ins;
  const open = vi.spyOn(boxes.protocol, 'OpenMainBox').mockImplementation(() => {});
  // Without this switch `openBoxCount` is 1 whatever the choice.
  boxes.setOpenBoxCountToggle(true);
  ClientSettingId.clientSettings.set(ClientSettingId.Box_EachNum, choice);
  expect(boxes.openBox(boxes.openBoxCount)).toBe(tickets > 0);
  // Flattened, the calls become a plain list of counts, which is empty if no request was made.
  expect(open.mock.calls.flat()).toEqual(requests);
});

it('tells how much longer boxes give double, in whole uses of the item', () => {
  const told = vi.spyOn(NoticeControl.ins, 'noticeConfig').mockImplementation(() => {});
  // Goes through the handler, as an answer of the server would, with the time at which the
  // doubling ends.
  const doubled = (end: number) => {
    const handler = new SM_MainBoxQuickLevelupHandler();
    handler.setMessage(fill(new SM_MainBoxQuickLevelup(), { quickLevelupTime: long.fromNumber(end) }));
    handler.action();
  };
  const end = testScene.now + 1_000_000;
  doubled(end);
  // The first end sets what the next one is measured against and brings no notice.
  expect(told).not.toHaveBeenCalled();
  doubled(end + 3_601_000);
  // The end moved by 3601 seconds, a little more than two uses of 1800, so three uses are told: 3
  // × 1800 = 5400.
  expect(told.mock.calls).toEqual([[2003901, [5400]]]);
});
