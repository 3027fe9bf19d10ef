/*
 * Checks what item and equipment cells draw: frame, count, colour, effect, marks and stars. Each
 * test starts from fresh singletons, small item tables and a bag that holds one stack of 30
 * stones. `show` puts a cell on the stage, gives it an item with the wanted state and moves the
 * timer on, after which the tests read the parts of the cell directly.
 */
import { Params } from 'app';
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { UILabelEx } from 'com/common/component/UILabelEx';
import { long } from 'com/common/connect/utils/long';
import { BagModel } from 'com/game/bag/model/BagModel';
import { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { AbstractItem, Equipment } from 'com/zkProtocol/item';
import { forgetSingles, type Image, stage, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { BaseItem } from './BaseItem';
import { EquipItem } from './EquipItem';

const [stone, jewel, relic, sword, starSword, badge] = [101, 105, 109, 209, 215, 110];
const green = '#5ef553';
const red = '#ff6464';

beforeEach(() => {
  // Comes first, since singletons kept from the former test would still hold its bag.
  forgetSingles();
  quiet('log', 'info', 'warn', 'error');
  CustomUiManager.ins.init();
  Params.setCurLang = 'zh';
  useTables(
    {
      ITEMRESOURCE: [
        { id: stone, chinaname: 'Stone', iconBag: 'stone', type: 'ITEM', quality: 2 },
        { id: jewel, chinaname: 'Jewel', iconBag: 'jewel', type: 'ITEM', quality: 5, cornorMARK: 3 },
        { id: relic, chinaname: 'Relic', iconBag: 'relic', type: 'ITEM', quality: 9 },
        { id: badge, chinaname: 'Badge', iconBag: 'badge', type: 'ITEM', quality: 7, sign: 1 },
        { id: sword, chinaname: 'Sword', type: 'EQUIPMENT', quality: 9 },
        { id: starSword, chinaname: 'Star sword', type: 'EQUIPMENT', quality: 15 },
      ],
      EQUIPMENTRESOURCE: [sword, starSword].map((itemId) => ({ id: itemId, itemId, equipmentIconId1: `e${itemId}` })),
    },
    { texts: { 644200022: '${0}/${1}', 13589: 'Lv ${0}' } },
  );
  // Thirty held stones put the border between a cost of 30, which can just be paid, and one of 31.
  const held = Object.assign(new AbstractItem(), { itemModelId: stone, num: 30, objectId: long.ONE });
  BagModel.ins.GetNormalBag().InitData(new Map([[1, held]]));
});
afterEach(() => {
  stage.removeChildren();
  vi.restoreAllMocks();
});

function show(itemId: number, state: Partial<BaseItemData> = {}, cell = new BaseItem()): BaseItem {
  stage.addChild(cell).setItemData(Object.assign(BaseItemData.CreateDataById(itemId), state));
  // Moves the timer by hand, so work put off to it is done before the cell is read.
  timer.update();
  return cell;
}

const frame = (name: string) => `skins/skins_${name}.png`;

// Each row names only what it is about; `toMatchObject` lets the other properties of `shown` be
// anything.
it.each<[string, number, Partial<BaseItemData>, Record<string, unknown>]>([
  ['a stack', stone, { num: 7 }, { frame: frame('quality-box_2'), count: '7', color: '#ffffff', effect: '' }],
  ['one without a count', stone, {}, { count: '', marks: [] }],
  ['a cost that the player can just pay', stone, { needNum: 30 }, { count: '30/30', color: green }],
  ['a cost that he cannot pay', stone, { needNum: 31 }, { count: '30/31', color: red }],
  ['fine goods', jewel, {}, { effect: 'art/res/equip/item_eff/tipgrid_red.json', marks: ['skins/itemCornor_3.png'] }],
  ['the best goods', relic, {}, { frame: frame('quality-box_9'), effect: 'art/res/equip/item_eff/tipgrid_rbw.json' }],
  ['an essential', badge, {}, { frame: frame('quality-box_9'), marks: ['comm/sign_essential.png'] }],
  ['a gift, whatever else it is', badge, { present: 1 }, { marks: ['skins/give.png'] }],
  [
    'news and a chance',
    stone,
    { isNeedRed: true, dropProbality: 5 },
    { marks: ['skins/dropprobality.png', 'skins/skins_red.png'] },
  ],
  ['a piece', sword, {}, { frame: frame('soul_bg_0'), effect: 'art/res/other/zk/ring_9.json', stars: null }],
  ['a starred piece', starSword, {}, { effect: 'art/res/other/zk/ring_9.json', stars: [2, 1, 1, 1, 1] }],
])('shows %s', (_, itemId, state, expected) => {
  const cell = show(itemId, state);
  // Copied before `starBox` is read, because reading a part may build it and it would then count
  // as shown.
  const built = [...cell._children];
  const pictures = built.filter((child) => (child as Image).visible && (child as Image).skin) as Image[];
  const hasStars = built.includes(cell.starBox) && cell.starBox.visible;
  // A star is told by the first digit in its skin: the match for "2" becomes the number 2, so one
  // star of kind 2 and four of kind 1 read as [2, 1, 1, 1, 1].
  const shown = {
    frame: cell.bg.skin,
    count: cell.txtNum.text,
    color: cell.txtNum.color.toLowerCase(),
    effect: cell.curQualityEffUrl,
    marks: pictures.filter((picture) => picture !== cell.bg && picture !== cell.img).map(({ skin }) => skin),
    stars: hasStars ? (cell.starBox._children as Image[]).map(({ skin }) => Number(/\d/.exec(skin))) : null,
  };
  expect(shown).toMatchObject(expected);
});

it('builds only the parts that it shows, each at its place', () => {
  const cell = show(stone, { num: 1 });
  expect(cell.childCount).toBe(3);
  cell.isShowName = true;
  show(stone, { isNeedRed: true, present: 1 }, cell);
  // The order is that of fixed places, whatever the order in which the parts came to be built.
  expect(cell._children).toEqual([cell.bg, cell.img, cell.privilege, cell.txtNum, cell.txtName, cell.red]);
});

it('shows the count on a label that a screen puts in place of its own', () => {
  class Cell extends BaseItem {
    constructor() {
      super();
      this.txtNum.removeSelf();
      // The new label is never added to the cell, so the text must reach it through the field
      // alone; the red mark still finds its place.
      this.txtNum = new UILabelEx();
    }
  }
  const cell = show(stone, { num: 7, isNeedRed: true }, new Cell());
  expect(cell.txtNum.text).toBe('7');
  expect(cell._children).toEqual([cell.bg, cell.img, cell.red]);
});

it('keeps the count readable in small cells and enlarges it in large ones', () => {
  const cell = show(stone, { num: 1 });
  cell.scale(0.5, 0.5);
  cell.Update();
  const small = cell.txtNum.fontSize;
  cell.scale(1, 1);
  cell.width = cell.height = 130;
  timer.update();
  // At half scale, 36 appears as 18 on screen; back at full scale the same cell, now 130 wide,
  // gets 22.
  expect([small, cell.txtNum.fontSize]).toEqual([36, 22]);
});

it('starts an effect anew only when it changes or was hidden', () => {
  const cell = show(relic);
  const [first] = cell.boxQualityEff._children;
  cell.Update();
  expect(cell.boxQualityEff._children).toEqual([first]);
  cell.HideQualityEffect(true);
  // Hiding takes the effect out of its box, so showing it again has to build one.
  expect(cell.boxQualityEff.childCount).toBe(0);
  cell.HideQualityEffect(false);
  expect(cell.boxQualityEff.childCount).toBe(1);
});

it('tells the level of a piece and takes no taps for it', () => {
  const cell = new EquipItem();
  cell.setDataByEquipment(Object.assign(new Equipment(), { itemModelId: sword, level: 37 }));
  expect([cell.getIconUrl(), cell.canClick]).toEqual(['art/res/equip/equipment/e209.png', false]);
  // Looked for among the children, as the label itself is private to `EquipItem`.
  expect(cell._children.map((child) => (child as { text?: string }).text)).toContain('Lv 37');
});
