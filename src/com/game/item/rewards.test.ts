import { UIManager } from 'com/f1/ui/UIManager';
import { AdvanceNoticeControl } from 'com/game/advance/control/AdvanceNoticeControl';
import { SM_GainAdvanceNoticeRewardHandler } from 'com/game/advance/handlers';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { MiracleManualModel } from 'com/game/miracleManual/model/MiracleManualModel';
import { UserObj } from 'com/game/model/UserObj';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { SM_GainAdvanceNoticeReward } from 'com/zkProtocol/advancenotice';
import { SM_RewardItem } from 'com/zkProtocol/core';
import { AbstractItem, FightArmor, type ItemInfo } from 'com/zkProtocol/item';
import { forgetSingles, Handler } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { ItemPopViewPanelControl } from './control/ItemPopViewPanelControl';
import { SM_RewardItemHandler } from './handlers';

let opened: unknown[][];

beforeEach(() => {
  forgetSingles();
  quiet('log', 'warn');
  const notice = (id: number, level: number, functionId: number) => ({
    id,
    seeLv: [{ type: 'LevelGT', value: level }],
    drawCondition: [{ type: 'Function', value: functionId }],
  });
  useTables({
    ITEMRESOURCE: [
      { id: 1, type: 'ITEM' },
      { id: 2, type: 'FIGHT_ARMOR' },
    ],
    ADVANCENOTICERESOURCE: [notice(1, 5, 30001), notice(2, 50, 30001), notice(3, 5, 30002)],
  });
  opened = [];
  vi.spyOn(UIManager.ins, 'openModuleByName').mockImplementation((...args) => void opened.push(args));
});
afterEach(() => vi.restoreAllMocks());

function reward(sourceId: number) {
  const armor = Object.assign(new FightArmor(), { itemModelId: 2, num: 1, quality: 6, level: 3 });
  const items = new Map([
    [1, Object.assign(new AbstractItem(), { itemModelId: 1, num: 5, present: 1 })],
    [2, armor],
  ]);
  const handler = new SM_RewardItemHandler();
  handler.setMessage(Object.assign(new SM_RewardItem(), { sourceId, items }));
  handler.action();
}
const shown = (infos: ItemInfo[]) =>
  infos.map(({ item }) => [item?.constructor, item?.num, (item as FightArmor).quality]);
const contents = [
  [AbstractItem, 5, undefined],
  [FightArmor, 1, 6],
];

it('hands the next reward of a source to whoever waits for it, and shows all others', () => {
  const waiting = vi.fn();
  ItemPopViewPanelControl.ins.setDelayHandler(12001, Handler.create(null, waiting));
  ItemPopViewPanelControl.ins.setDelayHandler(11001, Handler.create(null, waiting));
  reward(11001);
  reward(12001);
  expect([waiting.mock.calls.length, shown(waiting.mock.calls[0][0]), opened]).toEqual([1, contents, []]);
  MiracleManualModel.ins.isMiracleReward = true;
  reward(12001);
  reward(12001);
  const params = opened.map(([, , param]) => param as { itemInfos: ItemInfo[]; closeTime: number });
  expect(params.map(({ itemInfos, closeTime }) => [shown(itemInfos), closeTime])).toEqual([
    [contents, 2],
    [contents, -99],
  ]);
});

it('marks the preview of functions while the player can take a reward there', () => {
  const red = vi.spyOn(GameMenuModel.ins, 'setRed').mockImplementation(() => {});
  vi.spyOn(UIOperUtil, 'checkOpen').mockImplementation((id) => id === 30001);
  for (const level of [4, 5]) {
    UserObj.ins.playerInfo.setLevel(level);
    AdvanceNoticeControl.ins.checkAllRedPoint();
  }
  const handler = new SM_GainAdvanceNoticeRewardHandler();
  handler.setMessage(Object.assign(new SM_GainAdvanceNoticeReward(), { advanceNoticeId: 1 }));
  handler.action();
  expect(red.mock.calls.map(([, value]) => value)).toEqual([0, 1, 0]);
});
