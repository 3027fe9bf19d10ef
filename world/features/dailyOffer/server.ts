/*
 * Lets players claim three daily deals, of which one is free and the others are paid for singly or
 * through a bundle of seven days. Buying gives no goods by itself: a single deal is put in
 * `waiting`, and the bundle sets `bundleEnd`. Goods come with `claim`, which notes free and
 * bundled deals in `taken` until the morning, and removes paid ones from `waiting`.
 */
import { CM_GainDailyDeal, DailyDealItemInfoVO, SM_DailyDealInfo } from 'com/zkProtocol/dailydeal';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { refusals } from '../activities/content';
import { goodsOfReward } from '../activities/score';
import { reward } from '../bag/server';
import { daysUntil, morningIn } from '../cards/server';
import { SOLD_OUT } from '../recharge/content';
import { BUNDLE, DEAL_FUNCTION, FREE_DEAL, LARGE_DEAL, SMALL_DEAL } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    dailyDeal: {
      /** Paid for one by one. They wait beyond the reset. */
      waiting: number[];
      /** Taken today for free or by the bundle. */
      taken: number[];
      /**
       * 0 until a bundle is bought.
       */
      bundleEnd: number;
    };
  }
}

const DEALS = [FREE_DEAL, SMALL_DEAL, LARGE_DEAL];
const BUNDLE_DAYS = 7;

export default feature({
  functions: [DEAL_FUNCTION],
  fresh: () => ({ dailyDeal: { waiting: [], taken: [], bundleEnd: 0 } }),
  tell: sendDeals,
  morning(_, { dailyDeal }) {
    dailyDeal.taken = [];
  },
  // Returns nothing for goods of other features. The rewards stay empty because `claim` hands them
  // out later; giving them here too would pay twice.
  counter(player, { id }) {
    if (id !== BUNDLE && !DEALS.includes(id)) return;
    need(canBuy(player, id), SOLD_OUT);
    const { dailyDeal } = player.state;
    return {
      rewards: [],
      sold() {
        if (id === BUNDLE) dailyDeal.bundleEnd = morningIn(player.game, BUNDLE_DAYS);
        else dailyDeal.waiting.push(id);
        sendDeals(player);
      },
    };
  },
  answers: [on(CM_GainDailyDeal, claim)],
});

function bundleDays({ game, state }: Player): number {
  return daysUntil(game, state.dailyDeal.bundleEnd);
}

function canBuy(player: Player, id: number): boolean {
  // While a bundle runs, neither it nor a single deal can be bought, as the bundle already
  // includes them all.
  return id !== FREE_DEAL && bundleDays(player) === 0 && !player.state.mallBuys[id];
}

function isIncluded(player: Player, id: number): boolean {
  return (id === FREE_DEAL || bundleDays(player) > 0) && !player.state.dailyDeal.taken.includes(id);
}

function canGain(player: Player, id: number): boolean {
  return isIncluded(player, id) || player.state.dailyDeal.waiting.includes(id);
}

function claim({ gainAll, mallId }: CM_GainDailyDeal, player: Player) {
  const { waiting, taken } = player.state.dailyDeal;
  // The list is fixed before anything changes, and holds a deal once at most.
  const due = DEALS.filter((id) => (gainAll || id === mallId) && canGain(player, id));
  need(due.length > 0, refusals.nothingToClaim);
  for (const id of due) {
    // A deal can be both included and waiting, if it was bought singly and the bundle came after.
    // The daily one goes first, and the paid one stays for another claim.
    if (isIncluded(player, id)) taken.push(id);
    else waiting.splice(waiting.indexOf(id), 1);
  }
  reward(
    player,
    due.flatMap((id) => goodsOfReward(player.game, id)),
  );
  sendDeals(player);
}

/**
 * `canGain` and `canRecharge` may both be false, as for the free deal once it is taken.
 */
function sendDeals(player: Player) {
  const toVo = (mallId: number) =>
    make(DailyDealItemInfoVO, { mallId, canGain: canGain(player, mallId), canRecharge: canBuy(player, mallId) });
  player.send(SM_DailyDealInfo, { dailyDealItemInfoVOS: DEALS.map(toVo), bigGiftEffectiveDay: bundleDays(player) });
}
