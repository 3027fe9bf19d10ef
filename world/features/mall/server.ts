import { inRange } from 'ResourceSystem/data/rows';
import type { Definition } from 'com/utils/TableWordIndex';
import { CM_MallBuy, SM_MallBuy, SM_MallBuyRecord } from 'com/zkProtocol/shop';
import type { SourceRow } from '../../content/declare';
import { DAILY } from '../../content/goods';
import { feature, on } from '../../game/feature';
import { toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { type Goods, readGoods } from '../bag/goods';
import { give, pay, shownItems } from '../bag/server';
import { serverDay } from '../functions/server';
import { SOLD_OUT, TOP_UP_FUNCTION } from '../recharge/content';
import { forgetPurchases } from '../recharge/server';
import { count, progressOf } from '../task/server';
import { MALL_FUNCTION } from './content';

export type ShopRow = SourceRow<'MALLRESOURCE'> & { id: number };

/** What a feature does otherwise for the goods of its own shop. */
export interface Counter {
  /** How often they have been bought, where it counts by itself. */
  bought?: number;
  /** Takes the whole price or refuses, where that is not in the bag. */
  pay?(price: Goods[]): void;
  /** In the place of the row's. */
  rewards?: Goods[];
  /** The price is paid: it counts, and tells its state. */
  sold?(): void;
}

declare module '../../game/feature' {
  interface PlayerState {
    /** Purchases by row. A reset leaves zeros, since clients merge. */
    mallBuys: Record<number, number>;
  }
  interface Feature {
    /** Is asked before any goods are sold, for items or for money, and only looks. It may refuse those of its own. */
    counter?(player: Player, row: ShopRow, amount: number): Counter | false | undefined;
  }
}

const MOST_AT_ONCE = 999;

export default feature({
  functions: [MALL_FUNCTION, TOP_UP_FUNCTION],
  // The shops of other features read the counts.
  isEarly: true,
  fresh: () => ({ mallBuys: {} }),
  tell: sendBuys,
  morning({ game }, { mallBuys }) {
    for (const id of Object.keys(mallBuys).map(Number)) {
      if (game.tables.row('MALLRESOURCE', id)?.limitType === DAILY) mallBuys[id] = 0;
    }
  },
  answers: [on(CM_MallBuy, buy)],
  sells(player, productId) {
    const row = player.game.tables.rows('MALLRESOURCE').find(({ rechargeId }) => rechargeId === productId);
    return row && prepareSale(player, row as ShopRow, 1).close;
  },
});

/** Lets goods be bought anew, as in the next run of an activity. */
export function forgetBuys(player: Player, rowIds: readonly number[]) {
  const { mallBuys } = player.state;
  const bought = rowIds.filter((id) => mallBuys[id] > 0);
  for (const id of bought) mallBuys[id] = 0;
  if (bought.length > 0) sendBuys(player);
  forgetPurchases(
    player,
    bought.map((id) => player.game.tables.row('MALLRESOURCE', id)?.rechargeId ?? 0),
  );
}

function buy({ id, num }: CM_MallBuy, player: Player) {
  const row = need(player.game.tables.row('MALLRESOURCE', id)) as ShopRow;
  need(!row.rechargeId && num >= 1 && num <= MOST_AT_ONCE);
  const sale = prepareSale(player, row, num);
  sale.pay(times(readGoods(row.consumeDef), num));
  const rewards = sale.close();
  give(player, rewards);
  player.send(SM_MallBuy, { id, itemInfos: shownItems(rewards) });
}

/** Refuses what cannot be sold. Nothing changes before `pay` and `close`, which gives the rewards to hand out. */
function prepareSale(player: Player, row: ShopRow, amount: number) {
  const { game, state } = player;
  const counters = game.all('counter').map((ask): Counter => ask(player, row, amount) || {});
  const counter: Counter = Object.assign({}, ...counters);
  const bought = (counter.bought ?? state.mallBuys[row.id] ?? 0) + amount;
  need((row.conditions ?? []).every((condition) => isMet(player, condition)));
  need(!row.buyLimit || bought <= row.buyLimit, SOLD_OUT);
  return {
    pay: counter.pay ?? ((price: Goods[]) => pay(player, price)),
    close() {
      state.mallBuys[row.id] = bought;
      for (const { sold } of counters) sold?.();
      count(player, 'MALL_BUY', amount);
      sendBuys(player);
      return counter.rewards ?? times(rewardsOf(player, row), amount);
    },
  };
}

/** Other kinds of condition are `measures` of their features, such as "LodeLevel". */
function isMet(player: Player, { type, value }: Definition): boolean {
  const own: Record<string, number> = { GTLevel: player.state.growth.level, OPEN_SERVER: serverDay(player.game) };
  return (own[type] ?? progressOf(player, type)) >= Number(value);
}

function rewardsOf({ game: { tables }, state: { box } }: Player, row: ShopRow): Goods[] {
  const ofLevel = tables
    .rows('COINMALLRESOURCE')
    .find(
      ({ coinMallId, boxLevel = [] }) =>
        coinMallId === row.coinMallId && inRange([boxLevel[0], boxLevel.at(-1)], box.level),
    );
  return readGoods(tables.row('REWARDRESOURCE', (ofLevel ?? row).rewardId ?? 0)?.rewardDefs);
}

function times(goods: readonly Goods[], amount: number): Goods[] {
  return goods.map((each) => ({ ...each, count: each.count * amount }));
}

function sendBuys(player: Player) {
  player.send(SM_MallBuyRecord, { buyTimes: toMap(player.state.mallBuys) });
}
