/*
 * Checks the equipment panel of the main screen, the tips of a piece and the row of a guard's
 * stars against small made-up tables. Before each test the screen is opened with loading and
 * requests stubbed, and its panel is left in a variable that the tests share. Helpers put on a
 * hat, send clicks and read the name of an effect. Joining layers, flights and folding take time,
 * so such tests let the scene's time pass before they look.
 */
import { Params } from 'app';
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { long } from 'com/common/connect/utils/long';
import { testScene } from 'com/f1/ui/testScene';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import { GuardModel } from 'com/game/guard/model/GuardModel';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { UserObj } from 'com/game/model/UserObj';
import { otherPlayerInfoModel } from 'com/game/otherPlayerInfo/model/otherPlayerInfoModel';
import { RuneModel } from 'com/game/rune/model/RuneModel';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { TipsHelper } from 'com/utils/TipsHelper';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { EliteMonsterVO } from 'com/zkProtocol/elitemonster';
import { EquipmentHoldVO } from 'com/zkProtocol/equip';
import { Equipment, Guard, ItemInfo } from 'com/zkProtocol/item';
import { PlayerShowInfo, RuneInfoVO } from 'com/zkProtocol/player';
import { Event, type Image, loader, type Node, type Sprite, stage } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import * as tipsContent from '../tipsContent';
import { EquipGuardStarContainer } from './EquipGuardStarContainer';
import { EquipItemTipsPanel } from './EquipItemTipsPanel';
import type { EquipMainPanel } from './EquipMainPanel';
import { EquipSlotView } from './EquipSlotView';
import './specialSlots';
import 'com/game/bag/view/EquipItem';

const hat = 6;
const armourItem = 900004;
/**
 * The id carries the quality: 1005 is the hat of quality 5, and the table below gets 5 back by
 * taking hatOf(0) away.
 */
const hatOf = (quality: number) => 1000 + quality;
const guardId = 50;
/**
 * Ids that checkOpen reports as closed; all others count as open. A test may add to it at any
 * time, as the mock reads it with each call.
 */
const closed = new Set<number>();

let panel: EquipMainPanel;

beforeEach(async () => {
  testScene.start();
  CustomUiManager.ins.init();
  vi.spyOn(loader, 'load').mockReturnThis();
  vi.spyOn(BaseProtocol.prototype as any, 'request').mockImplementation(() => {});
  quiet('log', 'info', 'warn', 'error');
  const hats = [1, 5, 9, 12, 15].map(hatOf);
  // The rows hold what the tests expect to see: 100 experience a level makes "40/100" of the 40
  // set below, and the items 900004 and 30001 bring the qualities 7 and 4 of the armour and weapon
  // slots.
  useTables(
    {
      ITEMRESOURCE: [
        ...hats.map((id) => ({ id, quality: id - hatOf(0) })),
        { id: guardId, iconBag: 'guard' },
        { id: armourItem, iconBag: 'armour', quality: 7 },
        { id: 30001, iconBag: 'dart', quality: 4 },
      ],
      EQUIPMENTRESOURCE: hats.map((id) => ({ id, itemId: id, equipmentType: 'HAT', equipmentIconId1: `h${id}` })),
      GUARDBASICRESOURCE: [{ id: guardId, quality: 3 }],
      PLAYERLEVELRESOURCE: [1, 2].map((id) => ({ id, exp: 100, getExp: [{ type: 'Exp', value: 10 }] })),
      PLAYEREXCHANGERESOURCE: [1].map((id) => ({ id, mapSort: id, rolePos: [480, 420] })),
    },
    { texts: { 13589: 'Lv${0}', 13639: 'Soon' } },
  );
  // The set outlives a test, so it is emptied before the screen opens and asks for functions.
  closed.clear();
  vi.spyOn(UIOperUtil, 'checkOpen').mockImplementation((functionId) => !closed.has(functionId));
  // Experience and level are set before the screen opens, so its first drawing has them.
  UserObj.ins.playerInfo.exp = long.fromNumber(40);
  UserObj.ins.playerInfo.setLevel(1);
  MainTopControl.ins.open();
  await testScene.pass(20);
  EquipControl.ins.checkTopShow();
  await testScene.pass(20);
  panel = EquipControl.ins.panelTop!;
});
afterEach(async () => {
  // Gives short delays and tweens a second to run out while the panel still exists. The mocks are
  // restored last, so closing still runs under them.
  await testScene.pass(1000);
  panel.destroy();
  testScene.end();
  vi.restoreAllMocks();
});

/**
 * The object id follows the quality, so hats of different quality are different pieces, and the
 * same quality again is the same piece.
 */
function wear(quality: number, level = 3) {
  const objectId = long.fromNumber(quality);
  const equipment = Object.assign(new Equipment(), { objectId, itemModelId: hatOf(quality), level });
  EquipModel.ins.setEquipment(Object.assign(new EquipmentHoldVO(), { equipment }));
}
const tap = (button: Sprite) => button.event('click', new Event('click', button, button));
/**
 * The stage hears the click while the target names what was hit; the special column compares that
 * target with its button.
 */
const clickStage = (target: Sprite) => stage.event('click', new Event('click', target, stage));
/**
 * Takes the name from the url of the first child: a url ending in "ring_9.json" gives "ring_9". An
 * empty box gives null.
 */
const effectIn = (box: Node) => (box.getChildAt(0) as { url?: string } | null)?.url?.match(/(\w+)\.json/)?.[1] ?? null;

// In the table, null is a place with an empty skin and [] a hidden row. Qualities 12 and 15 keep
// the ring of 9 and differ in stars: three of tier 1, then five with the first at tier 2.
describe('a slot', () => {
  it.each<[quality: number, ring: string | null, stars: (number | null)[]]>([
    [1, null, []],
    [5, 'ring_5', []],
    [9, 'ring_9', []],
    [12, 'ring_9', [1, 1, 1, null, null]],
    [15, 'ring_9', [2, 1, 1, 1, 1]],
  ])('shows a piece of quality %i', (quality, ring, stars) => {
    wear(quality);
    const { hat: view } = panel;
    expect([view.txtLevel.text, view.txtSlotIcon.visible, effectIn(view.eff)]).toEqual(['Lv3', false, ring]);
    expect(view.equipIcon.skin).toBe(`art/res/equip/equipment/h${hatOf(quality)}.png`);
    const skins = Array.from({ length: 5 }, (_, i) => (view.starBox.getChildAt(i) as Image).skin);
    expect(view.starBox.visible ? skins : []).toEqual(stars.map((tier) => (tier ? `skins/equipStar${tier}.png` : '')));
  });

  it('has its changing parts on the layers of the main screen, as long as it shows there', async () => {
    wear(5);
    // The parts join their layers with a delay, so right after wear they may not be there yet.
    await testScene.pass(10);
    // The text layer bears this name, although SlotLayers asks for it as EQUIP_ITEM_TXT.
    const onLayers = ['equipTxtLayer', 'equipStarLayer', 'effLayer'];
    const places = () => [panel.hat.txtLevel, panel.hat.starBox, panel.hat.eff].map(({ parent }) => parent?.name);
    expect(places()).toEqual(onLayers);
    MainTopControl.ins.hideMenuInterface(false);
    expect(places()).toEqual([undefined, undefined, undefined]);
    MainTopControl.ins.hideMenuInterface(true);
    expect(places()).toEqual(onLayers);
    panel.hat.setVisible(false);
    // Hiding the slot itself gives the parts back to it, and its name is its type, 6. Hiding the
    // main screen, above, leaves them without a named parent.
    expect(places()).toEqual(['6', '6', '6']);
  });

  it('keeps its parts in place when a second view of it goes', async () => {
    wear(5);
    const second = stage.addChild(new EquipSlotView());
    second.init(hat);
    await testScene.pass(10);
    second.destroy();
    const { x } = panel.hat.txtLevel;
    // The text lies on a shared layer and not in the slot, so it moves along by 30 only while the
    // Binder still couples the two. The second view has the same keys and must not take that
    // binding with it.
    panel.hat.x += 30;
    expect(panel.hat.txtLevel.x).toBe(x + 30);
  });

  it('has lights only when they are asked for, and keeps them', () => {
    wear(5);
    panel.hat.refreshExtraEff(2, true);
    // A redraw of the slot must leave the light that was asked for before it.
    panel.hat.refresh();
    expect(panel.hat.enhanceLight._children.map((light) => (light as Sprite).visible)).toEqual([true]);
  });

  it.each([
    [102, 'skins/copy_lock.png', 0],
    [hat, '', 1],
  ])('%i, while riding is only announced, has the lock "%s"', (slot, lock, tips) => {
    // Every function counts as announced here, so only the slot makes the difference: 102 shows
    // the lock and its tap asks checkOpen to tell about 30047, while the hat has no lock and opens
    // its tips.
    vi.spyOn(UIOperUtil, 'checkIsEarlyShow').mockReturnValue(true);
    const openTips = vi.spyOn(EquipControl.ins, 'openEquipTipsPanel').mockImplementation(() => {});
    const view = new EquipSlotView();
    view.init(slot);
    tap(view.lockImg);
    expect([view.lockImg.skin, openTips.mock.calls.length]).toEqual([lock, tips]);
    if (lock) expect(UIOperUtil.checkOpen).toHaveBeenLastCalledWith(30047, true);
    view.destroy();
  });

  it('keeps the old piece until the new one has flown in, and gives the flight to no other change', async () => {
    wear(1);
    EquipModel.ins.isShowEquipMove = true;
    // Neither change brings a new piece: slot 2 has none and the hat is still the old one. They
    // must not use up isShowEquipMove, which is meant for the hat put on next.
    for (const slot of [2, hat]) EquipControl.ins.event(`on_equip_change_${slot}`);
    wear(5);
    const shown = () => [panel.hat.equipIcon.skin.match(/h\d+/)?.[0] ?? '', panel.showEquipmentBox.visible];
    expect(shown()).toEqual(['h1001', true]);
    await testScene.pass(200);
    expect(shown()).toEqual(['h1001', true]);
    // At 200 + 330 = 530 ms the old icon is gone while the flying one still shows. 100 ms later
    // the new icon stands in the slot and the box is hidden.
    await testScene.pass(330);
    expect(shown()).toEqual(['', true]);
    await testScene.pass(100);
    expect(shown()).toEqual(['h1005', false]);
  });
});

// Five stars make a tier. 7 leaves two in the second, 5 is a full first tier and not an empty
// second, and 86 = 17 * 5 + 1 leaves one star whose tier would be 18 but stops at 16.
it.each([
  ['seven stars', 7, 0, 2, [34, 57]],
  ['a full row', 5, 1, 1, [0, 19, 38, 57, 76]],
  ['more than there are colours', 86, 1, 16, [0]],
])('lays out %s of a guard', (_, stars, align, tier, places) => {
  const row = new EquipGuardStarContainer();
  // The last argument is the gap. The places are 23 apart with -3 and 19 apart with -7, so a star
  // counts as 26 wide.
  row.update(stars, align, align ? -7 : -3);
  const boxes = Array.from({ length: 5 }, (_, i) => row.boxStar.getChildAt(i) as Image).filter(
    ({ visible }) => visible,
  );
  expect(boxes.map(({ x }) => Math.round(x))).toEqual(places);
  expect((boxes[0].getChildByName('light') as Image).skin).toBe(`skins/star${tier}.png`);
});

describe('the slots of other features', () => {
  const guard = Object.assign(new Guard(), { itemModelId: guardId, level: 8, star: 2 });
  // The look of a slot in four values: file name of the icon, level text, whether the name shows,
  // and the quality in the name of the frame's skin.
  const look = ({ equipIcon, txtLevel, txtSlotIcon, slotBg }: EquipSlotView) => [
    equipIcon.skin.match(/\w+(?=\.png)/)?.[0] ?? '',
    txtLevel.text,
    txtSlotIcon.visible,
    Number(slotBg.skin.match(/qua_(\d)/)?.[1]),
  ];

  // The last column is the look while the function is open. Wing and wait3 have nothing to show
  // even then, so it equals the closed look: no icon, the name, and a frame of quality 1.
  it.each<
    [name: 'guard' | 'rune' | 'hideWeapon' | 'fightArmor' | 'wing' | 'wait3', functionId: number, open: unknown[]]
  >([
    ['guard', 30032, ['guard', 'Lv8', false, 3]],
    ['rune', 30064, ['mainIcon', 'Lv1', false, 5]],
    ['hideWeapon', 31289, ['dart', '', false, 4]],
    ['fightArmor', 31307, ['armour', '', false, 7]],
    ['wing', 30027, ['', '', true, 1]],
    ['wait3', 0, ['', '', true, 1]],
  ])('%s', (name, functionId, open) => {
    vi.spyOn(GuardModel.ins, 'getMainShowGuard').mockReturnValue(guard);
    panel[name].refresh();
    expect(look(panel[name])).toEqual(open);
    // The guard is still there through the mock, so an empty slot after this comes from the closed
    // function alone.
    closed.add(functionId);
    panel[name].refresh();
    expect(look(panel[name])).toEqual(['', '', true, 1]);
    expect(panel.starCtn.visible).toBe(name === 'guard');
  });

  it('are found by screens in their own order, not that of the layout', () => {
    // 104 and 103 stand last and in falling order, so sorting the list by type would break those
    // who pick by position.
    expect(panel.specialEquipSlotArr.map(({ equipType }) => equipType)).toEqual([
      100, 101, 102, 105, 106, 107, 104, 103,
    ]);
  });

  it('show the rune box at work, whatever tasks come meanwhile', () => {
    RuneModel.ins.event('UP_AUTO_START', true);
    // An update of a special slot empties its effect box first, so the effect must be back after
    // any redraw that a new task brings.
    TaskModel.ins.event('DoAddTask');
    expect(effectIn(panel.rune.eff)).toBe('trusteeship');
  });

  it("show another player's", () => {
    otherPlayerInfoModel.ins.PlayerInfo = Object.assign(new PlayerShowInfo(), {
      guardSecondInfo: ItemInfo.of(guard),
      runeInfoVO: Object.assign(new RuneInfoVO(), { realmLevel: 4 }),
      eliteMonsterVOList: [Object.assign(new EliteMonsterVO(), { id: 3, level: 6 })],
    });
    const views = [panel.guard, panel.rune, panel.eliteMonster, panel.horse, panel.fightArmor];
    // The third argument turns the view to the other player. PlayerInfo is set before, because an
    // update without it shows nothing.
    for (const view of views) view.init(view.equipType, false, true);
    expect(views.map((view) => look(view)[1])).toEqual(['Lv8', 'Lv4', 'Lv6', '', '']);
    // Red dots tell the player of his own tasks, so none may show on these views.
    expect(views.map((view) => view.redPoint.visible || view.reddot.visible)).toEqual(Array(5).fill(false));
  });
});

it('unfolds the special column above the screen, and folds it by itself', async () => {
  const frame = MainTopControl.ins.mainTopBox!;
  const state = () => [panel.extendContainer.parent === frame.mainBottom, panel.horse.visible];
  expect(state()).toEqual([false, false]);
  tap(panel.btnExtend);
  expect(state()).toEqual([true, true]);
  // Unfolding unbinds the slots, so their parts lie in them again and rise above the screen
  // together with the column.
  expect(panel.guard.txtSlotIcon.parent).toBe(panel.guard);
  // This stands for the same click reaching the stage. It comes within 200 ms of the tap, so it
  // must not fold the column; the one after 300 ms does.
  clickStage(panel.hat);
  expect(state()).toEqual([true, true]);
  await testScene.pass(300);
  clickStage(panel.hat);
  expect(state()).toEqual([false, false]);
  tap(panel.btnExtend);
  // Nobody clicks this time: the timer started by the tap folds the column after 10 seconds.
  await testScene.pass(10_000);
  expect(state()).toEqual([false, false]);
});

it('tells of a piece with the level of the soul ring that was given before, for one opening', async () => {
  wear(5);
  const tips = new EquipItemTipsPanel();
  // The level is given before opening and holds for one opening. The second has no new data and
  // falls back to -1.
  tips.setData({ souLoopLv: 4 });
  const levels: number[] = [];
  for (let opening = 0; opening < 2; opening++) {
    tips.open([EquipModel.ins.getEquipmentObj(hat), true]);
    await testScene.pass(10);
    expect(tips.isOpen).toBe(true);
    levels.push(tips.showSoulLoopLv);
    tips.close();
  }
  expect(levels).toEqual([4, -1]);
});

it.each([
  ['overseas', true],
  ['at home', false],
])('wraps the long name of an excellent attribute only overseas, clear of its description: %s', async (_, isHwPlat) => {
  vi.spyOn(Params, 'isHwPlat', 'get').mockReturnValue(isHwPlat);
  vi.spyOn(tipsContent, 'excellentAttributes').mockReturnValue([
    { name: 'Combo res.', value: '5%', description: 'Why' },
  ]);
  // The spy lets the real function run and only records it, so the texts made can be found again.
  const createText = vi.spyOn(TipsHelper, 'createText');
  wear(5);
  const tips = new EquipItemTipsPanel();
  tips.open([EquipModel.ins.getEquipmentObj(hat), true]);
  await testScene.pass(10);
  // Finds the call that had exactly this string among its arguments and gives the text which that
  // call returned.
  const textOf = (markup: string) =>
    createText.mock.results[createText.mock.calls.findIndex((call) => call.includes(markup))].value;
  const [name, value, description] = ['Combo res.', '5%', 'Why'].map(textOf);
  // A wrapped name has more lines and is therefore taller than the value, which stays on one. Only
  // then must the description start below the whole name.
  expect(name.contextHeight > value.contextHeight).toBe(isHwPlat);
  expect(description.y).toBeGreaterThanOrEqual(name.y + (isHwPlat ? name.contextHeight : 0));
  tips.close();
});

it('shows the experience of a sale when it has arrived', async () => {
  const { playerInfo } = UserObj.ins;
  expect(panel.progressTxt.text).toBe('40/100');
  MainTopControl.ins.isWaitAnim = true;
  TreasureBoxControl.ins.lastSellEquipmentArr = [Object.assign(new Equipment(), { level: 1 })];
  // The player has 50 now, but the waiting flag keeps the text at 40/100. The later "+10" is the
  // difference from that 40.
  playerInfo.exp = long.fromNumber(50);
  expect(panel.progressTxt.text).toBe('40/100');
  MainTopControl.ins.isWaitAnim = false;
  MainTopControl.ins.updateNumWithAnim();
  expect([panel.progressTxt.text, panel.txtChangeExp.text, panel.txtChangeExp.alpha]).toEqual(['50/100', '+10', 1]);
  // The fade ends 801 ms after the start. The steps add up to 300 + 600 + 10 + 10 = 920 ms.
  await testScene.pass(300);
  for (const time of [600, 10, 10]) await testScene.pass(time);
  expect(panel.txtChangeExp.alpha).toBe(0);

  // One that brings none is over, too.
  MainTopControl.ins.isWaitAnim = true;
  // The experience stays at 50, so there is no gain to show. The list must be emptied all the
  // same, or its pieces would count with the next sale.
  TreasureBoxControl.ins.lastSellEquipmentArr = [new Equipment()];
  MainTopControl.ins.isWaitAnim = false;
  expect(TreasureBoxControl.ins.lastSellEquipmentArr).toBeNull();
});
