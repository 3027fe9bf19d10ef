import { amountAt } from 'com/game/recharge/model/amounts';
import { SM_NewPlayerExtraInfo } from 'com/zkProtocol/newPlayerGift';
import { SM_RechargePurchase } from 'com/zkProtocol/player';
import { CM_RechargeBuyInnerCoin, CM_RechargeOrder, SM_PlayerRechargeInfo } from 'com/zkProtocol/plume';
import type { SourceRow } from '../../content/declare';
import { DAILY } from '../../content/goods';
import { feature, on } from '../../game/feature';
import { toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { innerCoin, privateCoin, tokenCoin } from '../bag/content';
import { currencies, type Goods, items } from '../bag/goods';
import { pay, reward } from '../bag/server';
import { whole } from '../console/words';
import { count } from '../task/server';
import { SOLD_OUT, TOKEN_PACK } from './content';
import { order } from './orders';

/** Changes the feature's state and tells it. The goods that it returns are given and shown in one pop-up. */
export type Grant = () => readonly Goods[] | undefined;

declare module '../../game/feature' {
  interface PlayerState {
    payments: {
      /** All that was ever paid. */
      money: number;
      /** Purchases by product, as they count against its limit. A reset leaves zeros, since clients merge. */
      counts: Record<number, number>;
      /** The product of each order that has not been paid, by its number. */
      orders: Record<string, number>;
      orderCount: number;
    };
  }
  interface Feature {
    /**
     * Is asked about every product before money is taken, and perhaps no purchase follows: it only looks. For a product
     * of its own it refuses or gives the grant, which also runs for a player who is away.
     */
    sells?(player: Player, productId: number): Grant | false | undefined;
    /** Hears of every purchase, after the grant. */
    paid?(player: Player, money: number, productId: number): void;
  }
}

export default feature({
  // Gifts and cards look at the purchases when their own state arrives.
  isEarly: true,
  fresh: () => ({ payments: { money: 0, counts: {}, orders: {}, orderCount: 0 } }),
  tell(player) {
    sendHasPaid(player);
    sendCounts(player);
  },
  morning({ game }, { payments: { counts } }) {
    for (const id of Object.keys(counts).map(Number)) {
      if (game.tables.row('RECHARGERESOURCE', id)?.purchaseSwitch === DAILY) counts[id] = 0;
    }
  },
  answers: [on(CM_RechargeBuyInnerCoin, buyWithCoins), on(CM_RechargeOrder, order)],
  commands: {
    recharge: { takes: 'product', help: 'buys with play money', run: (player, id) => deliver(player, whole(id)) },
  },
});

/** A product that the player can buy now; any other is refused. */
export function offer(player: Player, productId: number) {
  const { game, state } = player;
  const row = need(game.tables.row('RECHARGERESOURCE', productId));
  need((state.payments.counts[productId] ?? 0) < (row.purchase ?? 0), SOLD_OUT);
  const grants = game.all('sells').flatMap((sells) => sells(player, productId) || []);
  return { row, grants, money: moneyOf(row), diamonds: firstAmount(row.diamonds) };
}

export function moneyOf(product: SourceRow<'RECHARGERESOURCE'>): number {
  return firstAmount(product.currency);
}

/** The one way in which something paid for reaches a player. */
export function deliver(player: Player, productId: number) {
  const { grants, money, diamonds } = offer(player, productId);
  const { payments } = player.state;
  payments.counts[productId] = (payments.counts[productId] ?? 0) + 1;
  payments.money += money;
  sendHasPaid(player);
  const gains = [items(currencies.Gold, diamonds), ...grants.flatMap((grant) => grant() ?? [])].filter(
    ({ count }) => count > 0,
  );
  if (gains.length > 0) reward(player, gains);
  for (const hear of player.game.all('paid')) hear(player, money, productId);
  count(player, 'RECHARGE', money);
  sendCounts(player);
}

/** Lets products be bought anew, as in the next run of an activity. */
export function forgetPurchases(player: Player, productIds: readonly number[]) {
  const { counts } = player.state.payments;
  const bought = productIds.filter((id) => counts[id] > 0);
  for (const id of bought) counts[id] = 0;
  if (bought.length > 0) sendCounts(player);
}

function buyWithCoins({ resourceId, itemId }: CM_RechargeBuyInnerCoin, player: Player) {
  const { row, money } = offer(player, resourceId);
  need(itemId === innerCoin || itemId === privateCoin || (itemId === tokenCoin && row.type !== TOKEN_PACK));
  pay(player, [items(itemId, money)]);
  deliver(player, resourceId);
}

function sendHasPaid(player: Player) {
  player.send(SM_NewPlayerExtraInfo, { buy: player.state.payments.money > 0 });
}

function sendCounts(player: Player) {
  const { money, counts } = player.state.payments;
  player.send(SM_RechargePurchase, { idDailyRechargeCountMap: toMap(counts) });
  player.send(SM_PlayerRechargeInfo, {
    dailyRechargeCount: toMap(counts),
    rechargeSum: money,
    accRechargeMoney: money,
  });
}

function firstAmount(entries = ''): number {
  return Number(amountAt(entries, 0));
}
