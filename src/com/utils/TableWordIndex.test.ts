/*
 * Checks how the words in table cells become rewards and conditions, through the shared
 * `TableWordIndex.ins`. Before each case small tables are set up, and spies are taken down after
 * it. Rewards are compared as pairs of item id and count. Conditions run against one player whose
 * level and purses are set once for the whole group, so a case must not change them.
 */
import { App } from 'app';
import { BagModel } from 'com/game/bag/model/BagModel';
import { PlayerInfo } from 'com/game/info/PlayerInfo';
import { MissionEndCfgObj } from 'com/game/missionEnd/model/MissionEndCfgObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { type Definition, TableWordIndex } from './TableWordIndex';
import { UIOperUtil } from './UIOperUtil';

const words = TableWordIndex.ins;
/**
 * 14 and false repeat the defaults, just to reach `skipZero`.
 */
const brief = (definitions: Definition[], skipZero = false) =>
  words.getParseRewardObjByDefs(definitions, 14, false, skipZero).map(({ modelId, num }) => [modelId, num]);

beforeEach(() => {
  quiet('info');
  // Item 4 has no row, which is why "4:5" yields nothing. The text takes the colour at ${0}, the
  // needed amount at ${1} and the reached one at ${2}, so 0 of 3 reads "0/3".
  useTables(
    {
      ITEMRESOURCE: [1, 3, 10000, 10001].map((id) => ({ id, present: id })),
      REWARDRESOURCE: [{ id: 5, rewardDefs: [{ type: 'Item', value: '10000:5' }] }],
      ELEMENTRESOURCE: [{ id: 1004, conditionDes: 'Fights won: ' }],
    },
    { texts: { 36450068: "arena <font color='${0}'>${2}/${1}</font>" } },
  );
});
afterEach(() => {
  vi.restoreAllMocks();
});

describe('rewards', () => {
  it.each([
    ['an item', { type: 'Item', value: '10000:5' }, [[10000, 5]]],
    ['a currency', { type: 'Currency', value: 'Gold:100' }, [[1, 100]]],
    ['experience as a number', { type: 'Exp', value: 7 }, [[3, 7]]],
    ["an event's score", { type: 'ACTIVITY_SCORE', value: '9:10001:2' }, [[10001, 2]]],
    ['an item that does not exist', { type: 'Item', value: '4:5' }, []],
    ['an unknown currency', { type: 'Currency', value: 'Shells:5' }, []],
    ['an unknown word', { type: 'Luck', value: '10000:5' }, []],
  ])('of %s', (_, definition, rewards) => {
    expect(brief([definition])).toEqual(rewards);
  });

  it('leave out what belongs to a closed function, and zeros when asked', () => {
    // Function 8 counts as closed and 9 as open: the first definition drops out, and the second
    // stays as [10000, 0] until zeros are skipped too.
    vi.spyOn(UIOperUtil, 'checkOpen').mockImplementation((id) => id !== 8);
    const value = '10000:0';
    const definitions = [
      { type: 'Item', value, buttonId: 8 },
      { type: 'Item', value, buttonId: 9 },
    ];
    expect([brief(definitions), brief(definitions, true)]).toEqual([[[10000, 0]], []]);
  });

  it('may be given away only when the item allows it', () => {
    const [given, kept] = [true, false].map((present) => ({ type: 'Item', value: '10001:1', present, star: 3 }));
    expect(words.parseSingleRewardByDef(given)).toMatchObject({ present: 10001, star: 3, quality: 0 });
    expect(words.parseSingleRewardByDef(kept).present).toBe(0);
  });

  it('are added up by item', () => {
    const list = ['10001:5', '10000:1', '10001:3'].map((value) =>
      words.parseSingleRewardByDef({ type: 'Item', value }),
    );
    const totals = [
      [10000, 1],
      [10001, 8],
    ];
    // The variant with new entries has to run first. The other one adds 3 to `list[0]`, and with
    // that entry at 8 the totals here would come to 11.
    expect(words.combineTotalRewardDefNew(list).map(({ modelId, num }) => [modelId, num])).toEqual(totals);
    expect(list[0].num).toBe(5);
    expect(words.combineTotalRewardDef(list).map(({ modelId, num }) => [modelId, num])).toEqual(totals);
    expect(list[0].num).toBe(8);
  });

  it('are found by id; a missing one is reported', () => {
    const sendError = vi.spyOn(App, 'sendError').mockReturnValue(undefined);
    quiet();
    expect(MissionEndCfgObj.ins.getParseRewardObjList(5)).toHaveLength(1);
    expect(MissionEndCfgObj.ins.getParseRewardObjList(6)).toEqual([]);
    expect(sendError).toHaveBeenCalledExactlyOnceWith('找不到REWARDRESOURCE id:6');
  });
});

describe('conditions', () => {
  const player = new PlayerInfo();
  player.setLevel(49);
  player.setCoinValue(1, 10);
  // 11 is the id of LODE_COIN. No amount is set for GUARD_CATCH_NET, so asking for 3 of it fails.
  player.setCoinValue(11, 3);

  it.each([
    [{ type: 'GTLevel', value: 49 }, true],
    [{ type: 'GTLevel', value: '50' }, false],
    [{ type: 'Currency', value: 'Gold:10' }, true],
    [{ type: 'Currency', value: 'Gold:11' }, false],
    [{ type: 'Currency', value: 'LODE_COIN:3' }, true],
    [{ type: 'Currency', value: 'GUARD_CATCH_NET:3' }, false],
    [{ type: 'Item', value: '10000:2' }, true],
    [{ type: 'Item', value: '10000:3' }, false],
    [{ type: 'constructor', value: 9 }, true],
  ])('%j is met: %s', (definition, met) => {
    vi.spyOn(BagModel.ins, 'getItemNumByModelId').mockReturnValue(2);
    // Level 49 meets the first condition in each case, so the result hangs on the second.
    // `constructor` is a name that plain objects inherit; it has to count as an unknown word,
    // which does not hold the player back.
    expect(words.checkConditionsEnough(player, [{ type: 'GTLevel', value: 1 }, definition])).toBe(met);
  });

  it('tell the level that is missing', () => {
    const notice = vi.spyOn(NoticeControl.ins, 'noticeConfig').mockReturnValue(undefined);
    words.checkConditionsEnough(player, [{ type: 'GTLevel', value: 50 }], true);
    expect(notice).toHaveBeenCalledExactlyOnceWith(30005, [50]);
  });

  it('show how far the player is, behind the words of their row', () => {
    const [view] = words.parseConfigCondition(player, [{ type: 'ARENA_HISTORY_WIN', value: 3 }]);
    expect(view).toMatchObject({ value: 3, currValue: 0, enough: false });
    expect(view.desc).toBe("Fights won: <font color='#DE2524'>0/3</font>");
    expect(view.desc1).toBe("arena <font color='#DE2524'>0/3</font>");
    // An unknown word is an error here, though `checkConditionsEnough` lets it pass. `toThrow`
    // with a string looks for it anywhere in the message.
    expect(() => words.parseConfigCondition(player, [{ type: 'Luck', value: 3 }])).toThrow(
      'unsupport condition: {"type"',
    );
  });
});
