/*
 * Sells the daily packs, each chain in the order of its rows. Free packs and those for diamonds
 * come in by message, those for money through the `sells` hook; both ways check with `needCurrent`
 * that the pack is next in its chain, and end in `hand`, which counts the purchase, gives the
 * goods and tells the client. The counts in `dailyGifts` decide what is next, and the morning
 * clears them.
 */
import {
  CM_BuyDailyGift,
  DailyGiftBuyTimesInfo,
  DailyGiftVO,
  SM_BuyDailyGift,
  SM_DailyGiftInfo,
} from 'com/zkProtocol/dailygift';
import { diamonds, type SourceRow } from '../../content/declare';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import { type Player } from '../../game/Player';
import { readGoods } from '../bag/goods';
import { give, pay } from '../bag/server';
import { isOpen } from '../functions/server';
import { SOLD_OUT } from '../recharge/content';
import { DAILY_GIFTS_FUNCTION } from './content';

type Pack = SourceRow<'DAILYGIFTSRESOURCE'>;

declare module '../../game/feature' {
  interface PlayerState {
    /** Today's purchases by pack. */
    dailyGifts: Record<number, number>;
  }
}

export default feature({
  functions: [DAILY_GIFTS_FUNCTION],
  fresh: () => ({ dailyGifts: {} }),
  tell: sendGifts,
  morning(_, state) {
    state.dailyGifts = {};
  },
  // Returns nothing for a product that is not a pack. Otherwise the check runs at once, and the
  // handing over is left to the returned function.
  sells(player, productId) {
    const pack = packs(player).find(({ rechargeId }) => rechargeId === productId);
    if (!pack) return;
    needCurrent(player, pack);
    return () => void hand(player, pack);
  },
  answers: [
    on(CM_BuyDailyGift, ({ giftId }, player) => {
      // A pack with a `rechargeId` is refused here, or it could be had without paying money.
      const pack = need(packs(player).find(({ id, rechargeId }) => id === giftId && !rechargeId));
      needCurrent(player, pack);
      if (pack.gold) pay(player, readGoods([diamonds(pack.gold)]));
      hand(player, pack);
    }),
  ],
});

function packs({ game }: Player): Pack[] {
  return game.tables.rows('DAILYGIFTSRESOURCE');
}

function bought({ state }: Player, { id = 0 }: Pack): number {
  return state.dailyGifts[id] ?? 0;
}

/**
 * The current pack is the first of its type with purchases left. In type 2 that is pack 2 until it
 * has been bought twice, then pack 3; after that none is left and everything counts as sold out.
 */
function needCurrent(player: Player, { id, type }: Pack) {
  const current = packs(player).find((pack) => pack.type === type && bought(player, pack) < (pack.maxNum ?? 0));
  need(isOpen(player, DAILY_GIFTS_FUNCTION) && current?.id === id, SOLD_OUT);
}

function hand(player: Player, pack: Pack) {
  const { id = 0 } = pack;
  // Counted before `sendGifts` reads the numbers, so the client sees this purchase included.
  player.state.dailyGifts[id] = bought(player, pack) + 1;
  give(player, readGoods(pack.reward));
  player.send(SM_BuyDailyGift, { dailyGiftId: id });
  sendGifts(player);
}

/** Every chain is named, bought or not: the client shows no others. */
function sendGifts(player: Player) {
  const dailyGiftMap = new Map<number, DailyGiftBuyTimesInfo>();
  for (const pack of packs(player)) {
    const { type = 0, index = 0 } = pack;
    // Packs of one type share a chain, in which the count is kept by the pack's index.
    const chain = dailyGiftMap.get(type) ?? make(DailyGiftBuyTimesInfo, { dailyGiftBuyTimesMap: new Map() });
    if (bought(player, pack) > 0) chain.dailyGiftBuyTimesMap.set(index, bought(player, pack));
    dailyGiftMap.set(type, chain);
  }
  player.send(SM_DailyGiftInfo, { dailyGiftVO: make(DailyGiftVO, { dailyGiftMap }) });
}
