import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';
import type { Pair } from 'ResourceSystem/row';
import { Params } from 'app';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { BagModel } from 'com/game/bag/model/BagModel';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { RechargeModel } from 'com/game/recharge/model/RechargeModel';
import type { Definition } from 'com/utils/TableWordIndex';
import { SM_MallGVGRecord } from 'com/zkProtocol/mall';
import { CM_MallBuy } from 'com/zkProtocol/shop';
import { Handler } from 'engine';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { hourglass, tokenCoin } from 'world/features/bag/content';
import { goods, MALL_FUNCTION, packs } from 'world/features/mall/content';
import { SOLD_OUT } from 'world/features/recharge/content';
import { NOT_NOW } from 'world/game/notices';
import { MallControl } from './control/MallControl';
import { CoinMallCfgObj } from './model/CoinMallCfgObj';
import { MallCfgObj } from './model/MallCfgObj';
import { MallModel } from './model/MallModel';

const [DIAMONDS, COINS] = [1, 2];
const TOO_FEW = 1000066;
const owned = (id: number) => BagModel.ins.getItemNumByModelId(id);

it('sells limited goods through the buy dialog until they are sold out, and again the next morning', async () => {
  const game = await play({ language: 'en' });
  await game.open(MALL_FUNCTION);
  await game.tap('Buy', 'Hourglass');
  onScreen('MallBuyTipsPanel').tap('Max').tap('Buy');
  await game.settle();
  expect(game.sent(CM_MallBuy)).toMatchObject([{ id: goods.hourglass, num: 3, activityId: 0 }]);
  expect([owned(hourglass), owned(DIAMONDS), MallModel.ins.GetRemainTime(goods.hourglass)]).toEqual([3, 970, 0]);
  expect(game.opened.at(-1)).toMatch(/Reward/);
  expect(game.texts('MallMainPanel')).toContain('Sold out');

  MallControl.ins.mallBuy(goods.hourglass);
  await game.settle();
  expect([game.notices.at(-1), owned(hourglass)]).toEqual([SOLD_OUT, 3]);
  await game.run('time +1d');
  expect([goods.hourglass, goods.tickets, 7].map((id) => MallModel.ins.GetRemainTime(id))).toEqual([3, -1, -1]);
});

it.each([
  ['without the price', goods.tickets, 51, TOO_FEW],
  ['below its level', goods.awakenStone, 1, NOT_NOW],
  ['of less than one', goods.tickets, -1, NOT_NOW],
  ['of what money buys', packs.small, 1, NOT_NOW],
])('changes nothing for a buy %s', async (_, id, count, notice) => {
  const game = await play();
  const before = structuredClone(game.player.state.bag);
  MallControl.ins.mallBuy(id, count);
  await game.settle();
  expect([game.notices, game.player.state.bag, MallModel.ins.getBuyTimes(id)]).toEqual([[notice], before, 0]);
});

it('names the first unmet level behind a condition of another kind, and the last unmet day', async () => {
  const game = await play('level 19', { language: 'en' });
  const row = MallCfgObj.ins.getItemById(goods.awakenStone) as MALLRESOURCE;
  expect(MallModel.ins.getConditionsStr(row.conditions)).toBe('Needs level 20');
  await game.run('level 20');
  expect(MallModel.ins.getConditionsStr(row.conditions)).toBe('');
  expect(MallModel.ins.getConditionsStr([{ type: 'LodeLevel', value: 99 }])).toBe('Needs mine level 99');

  const days = (...later: number[]): readonly Definition[] =>
    later.map((by) => ({ type: 'OPEN_SERVER', value: TimeLimit.openServerDay + by }));
  expect(MallModel.ins.getMallBuyCond({ conditions: days(0) } as MALLRESOURCE)).toBe('');
  expect(MallModel.ins.getMallBuyCond({ conditions: days(2, 1) } as MALLRESOURCE)).toContain(
    `day ${days(1)[0].value} `,
  );
});

it('gives the coins that the shop shows for the level of the box', async () => {
  const game = await play();
  expect([1, 2, 99, 100].map((level) => CoinMallCfgObj.ins.getGoodsInfo(1, level)?.num)).toEqual([
    1000,
    3000,
    3000,
    undefined,
  ]);
  game.player.state.box.level = 2;
  MallControl.ins.mallBuy(goods.coins, 2);
  await game.settle();
  expect(owned(COINS)).toBe(6000);
});

it('has a reward for a box of level 0, alone or as the first of several', async () => {
  await play();
  const [one, several] = rowsOf(CfgManager.getConfigMap('COINMALLRESOURCE'));
  const rewards = (...levels: [Pair, Pair]) => {
    [one.boxLevel, several.boxLevel] = levels;
    return [0, 1, 2, 3].map((level) => new CoinMallCfgObj().getGoodsInfo(one.coinMallId, level)?.num);
  };
  expect(rewards([0], [1, 2])).toEqual([1000, 3000, 3000, undefined]);
  expect(rewards([], [0, 1])).toEqual([3000, 3000, undefined, undefined]);
});

it('offers the goods of an activity by its day, or by its opening', async () => {
  await play();
  const spans: [openday: Pair, openTimes: Pair][] = [
    [[], []],
    [
      [3, 5],
      [9, 9],
    ],
    [[4], []],
    [[], [2, 2]],
    [[], [1, 1]],
    [[5, 6], []],
  ];
  const rows = spans.map(([openday, openTimes], id) => ({ id, index: -id, activityOnlyId: 7, openday, openTimes }));
  const shops = new MallCfgObj();
  vi.spyOn(shops, 'map', 'get').mockReturnValue({ ...(rows as MALLRESOURCE[]) } as never);
  vi.spyOn(ActivityModel.ins, 'getActivityResIdByActId').mockReturnValue(7);
  vi.spyOn(ActivityModel.ins, 'GetOpenServerDay').mockReturnValue(4);
  vi.spyOn(ActivityModel.ins, 'getOpenTimes').mockReturnValue('2');
  expect(shops.GetCfgsByActivityTypeId(1).map(({ id }) => id)).toEqual([4, 3, 1, 0]);
  expect(shops.GetCfgsByActivityTimes(1).map(({ id }) => id)).toEqual([3, 2, 1, 0]);
});

it('holds a pack of tokens back overseas until enough money has been paid', async () => {
  const game = await play();
  vi.spyOn(MallCfgObj.ins, 'GetRechargeTokenCoinLimit').mockReturnValue(6);
  const offered = (isOverseas: boolean) => {
    vi.spyOn(Params, 'isHwPlat', 'get').mockReturnValue(isOverseas);
    return MallCfgObj.ins.getAllData(19).length;
  };
  expect([offered(false), offered(true)]).toEqual([1, 0]);
  await game.run(`recharge ${packs.small}`, `recharge ${packs.tokens}`);
  expect([offered(true), RechargeModel.ins.accRechargeMoney]).toEqual([1, 36]);
  expect([owned(DIAMONDS), owned(tokenCoin), RechargeModel.ins.getRechargeTimes(packs.small)]).toEqual([1060, 30, 1]);
});

it('counts purchases of the alliance war in both places', async () => {
  const game = await play();
  await game.receive(SM_MallGVGRecord, { buyTimes: new Map([[5, 2]]) });
  expect([MallModel.ins.getBuyTimes(5), MallModel.ins.getAllianceGvgBuyTimes(5)]).toEqual([2, 2]);
});

it('turns an open shop to the tab that is asked for, and calls back when it closes', async () => {
  const game = await play({ language: 'en' });
  const closed = vi.fn();
  await game.open(MALL_FUNCTION);
  MallControl.ins.openMallMainPanel(3, Handler.create(null, closed));
  await game.settle();
  expect(game.texts('MallMainPanel')).toContain('Handful of Diamonds');
  game.screen('MallMainPanel').close();
  await game.until(() => closed.mock.calls.length === 1);
});
