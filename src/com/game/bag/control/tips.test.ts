import { long } from 'com/common/connect/utils/long';
import { UIManager } from 'com/f1/ui/UIManager';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import type { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { forgetSingles, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { AccessControl } from './AccessControl';
import { ItemTipsControl } from './ItemTipsControl';

const item = (id: number, type: string, more = {}) => ({ id, type, chinaname: `item ${id}`, ...more });
const way = (id: number, value: number) => ({ id, icon: 1, link: [{ key: 1, value, param: 'x' }] });

let opened: unknown[][];

beforeEach(() => {
  forgetSingles();
  quiet('log');
  quiet('warn');
  // biome-ignore format: a table
  useTables({
    ITEMRESOURCE: [
      item(1, 'ITEM'), item(2, 'WISHFULBOX'), item(3, 'HUNHE'), item(4, 'HUNHE'), item(5, 'HUNHE', { disguiseId: 9 }),
      item(6, 'GUARD'), item(7, 'FIGHT_ARMOR'), item(8, 'SPEED_UP'),
      item(9, 'EQUIPMENT', { effectValue: '7#10:120|20:60#30:5' }),
      item(10, 'EQUIPMENT', { effectValue: '3' }),
    ],
    EQUIPMENTRESOURCE: [9, 10].map((itemId) => ({ id: itemId, itemId, equipmentType: 'HAT' })),
    ACCESSRESOURCE: [way(1, 29), way(2, 1401), { id: 3, icon: 1, link: [{ key: 2, value: 5 }] }],
    CONFIGVALUE: [
      { id: 102504, content: '["SPEED_UP"]' },
      { id: 202711, content: '[4,5]' },
    ],
  });
  opened = [];
  vi.spyOn(UIManager.ins, 'openModuleByName').mockImplementation((...args) => void opened.push(args));
});
afterEach(() => vi.restoreAllMocks());

it.each([
  ['common goods', 1, 'sub.item.view.ItemCommonTipsPanel'],
  ['a box to choose from', 2, 'sub.item.view.ItemSelectNumPanel'],
  ['a soul core', 3, 'sub.dezarReal.DezarRealTipPanel'],
  ['what soul cores are made of', 4, 'sub.item.view.ItemCommonTipsPanel'],
  ['an appearance', 5, 'sub.disguise.DisguiseItemTips'],
  ['a companion', 6, 'sub.guard.viewNew.GuardInfoTips'],
  ['armour without a cell', 7, 'sub.fightArmor.FightArmorTips'],
  ['goods used in numbers', 8, 'sub.item.view.ItemUseNumPanel'],
  ['an unknown item', 99, undefined],
])('has a screen for %s', (_, itemId, screen) => {
  ItemTipsControl.ins.openItemTips(itemId, false, long.ONE);
  expect(opened[0]?.[0]).toBe(screen);
});

it.each([
  [9, [7, '10:120', '20:60', '30:5', 12]],
  [10, [3, 12]],
])('shows piece %s as its item describes it', (itemId, expected) => {
  const show = vi.spyOn(EquipControl.ins, 'openEquipTipsPanel').mockImplementation(() => {});
  ItemTipsControl.ins.openItemTips(itemId);
  const { equipType, equipment } = show.mock.calls[0][0] as EquipmentObj;
  const { level, baseAttributeData, excellentData, skillData } = equipment!;
  const attributes = [baseAttributeData, excellentData].flatMap((data) => [...data!.attributes]);
  const texts = attributes.map(([key, value]) => `${key}:${value}`);
  expect([equipType, [level, ...texts, skillData?.skillLevel]]).toEqual([6, expected]);
});

it('leads to where items are had, and keeps the screen below for what opens above it', () => {
  const { popmanager } = Object.assign(FrameworkGlobal, { popmanager: { closeAllUIBox: vi.fn() } });
  const close = vi.spyOn(UIManager.ins, 'closeModuleByName').mockImplementation(() => {});
  const isOpen = vi.spyOn(UIOperUtil, 'checkOpen').mockReturnValue(true);
  const open = vi.spyOn(UIOperUtil, 'openUIByType').mockReturnValue(true);
  for (const access of [1, 2, 3, 99]) AccessControl.ins.jumpAccess(access);
  isOpen.mockReturnValue(false);
  AccessControl.ins.jumpAccess(1);
  expect(open.mock.calls.map(([type, , , , param]) => [type, param])).toEqual([
    [29, 'x'],
    [1401, 'x'],
  ]);
  expect([popmanager.closeAllUIBox, close].map(({ mock }: any) => mock.calls.length)).toEqual([1, 1]);
});

it('counts what the player picks among several items', () => {
  const model = ItemTipsControl.ins.GetModel();
  const changed = vi.fn();
  model.on('ITEM_SELECT_CHANGE', null, changed);
  model.SetSelectItemParam(10, [{ modelId: 1 }, { modelId: 2 }]);
  model.SetSelectItemValue(1, 4);
  expect([model.GetSelectNum(), model.GetSpaceForItem(1), model.GetSpaceForItem(2)]).toEqual([4, 10, 6]);
  expect([...model.GetItemSelectMap()]).toEqual([[1, 4]]);
  timer.update();
  expect(changed).toHaveBeenCalledTimes(3);
});
