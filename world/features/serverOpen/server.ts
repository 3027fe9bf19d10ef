/*
 * Runs the sign-in, where missed days can be made up for diamonds, and the limited shop, which
 * shows two of its four packs at a time. Both kinds of sign-in go through sign and differ only in
 * day and price. After a sign-in or a refresh the client is sent the new state.
 */
import { CM_RefreshLimitMall, SM_LimitMallInfo } from 'com/zkProtocol/limitmall';
import { SM_OpenBoxTaskInfo } from 'com/zkProtocol/modeltask';
import { CM_ActivityAddSign, CM_ActivitySign, SM_ActivitySign } from 'com/zkProtocol/serverOpen';
import { diamonds, upTo } from '../../content/declare';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { dayOfRun } from '../activities/calendar';
import { refusals } from '../activities/content';
import { packId, resourceIdOf } from '../activities/rows';
import { needRun } from '../activities/runs';
import { goodsOfReward } from '../activities/score';
import { type Goods, readGoods } from '../bag/goods';
import { pay, reward } from '../bag/server';
import { OPENING_FUNCTION, Opening, signRewardId } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /**
     * Both are replaced when a sign-in run begins, so the shop returns to its first two rows as
     * well.
     */
    serverOpen: { signedDays: number[]; refreshes: number };
  }
}

const MAKE_UP_PRICE = [diamonds(20)];
/**
 * Has to match the number of packs in the shop's content and stay a multiple of OFFERED_ROWS, or
 * the last step would reach past the end.
 */
const SHOP_ROWS = 4;
const OFFERED_ROWS = 2;

export default feature({
  functions: [OPENING_FUNCTION],
  fresh: () => ({ serverOpen: { signedDays: [], refreshes: 0 } }),
  runs: { [Opening.SIGN_IN]: { begin: ({ state }) => (state.serverOpen = { signedDays: [], refreshes: 0 }) } },
  taskModules: {
    1: { activityId: Opening.TASKS, tell: (player, { tasks }) => player.send(SM_OpenBoxTaskInfo, { tasks }) },
  },
  tell(player) {
    sendSigns(player);
    sendShop(player);
  },
  // Returns nothing for rows of other activities. Here a pack must be on show to be bought, and
  // the shop is sent again after the sale so that it appears as bought.
  counter(player, { id, activityOnlyId }) {
    if (activityOnlyId !== resourceIdOf(Opening.LIMITED_SHOP)) return;
    need(offered(player).includes(id));
    return { sold: () => sendShop(player) };
  },
  answers: [
    on(CM_ActivitySign, (_, player) => sign(player, today(player), [])),
    on(CM_ActivityAddSign, ({ day }, player) => {
      // Today is excluded because it has its own request without a price; on day 1 there is
      // nothing to make up.
      need(day >= 1 && day < today(player));
      sign(player, day, readGoods(MAKE_UP_PRICE));
    }),
    on(CM_RefreshLimitMall, (_, player) => {
      needRun(player, Opening.LIMITED_SHOP);
      player.state.serverOpen.refreshes++;
      sendShop(player);
    }),
  ],
});

function today({ game }: Player): number {
  return dayOfRun(game, Opening.SIGN_IN);
}

function sign(player: Player, day: number, price: Goods[]) {
  needRun(player, Opening.SIGN_IN);
  const { signedDays } = player.state.serverOpen;
  need(!signedDays.includes(day), refusals.nothingToClaim);
  // Payment comes after the checks and before the day is noted, so a day that was already signed
  // costs nothing.
  pay(player, price);
  signedDays.push(day);
  reward(player, goodsOfReward(player.game, signRewardId(day)));
  sendSigns(player);
}

function sendSigns(player: Player) {
  const [day, signList] = [today(player), player.state.serverOpen.signedDays];
  player.send(SM_ActivitySign, { signList, day, sign: signList.includes(day) });
}

/** Each refresh shows the next rows. */
function offered({ state }: Player): number[] {
  // No refresh gives rows 1 and 2, one refresh gives 3 and 4, and after two, 4 % 4 = 0 leads back
  // to 1 and 2.
  const first = state.serverOpen.refreshes * OFFERED_ROWS;
  return upTo(OFFERED_ROWS, (place) => packId(Opening.LIMITED_SHOP, (first % SHOP_ROWS) + place));
}

function sendShop(player: Player) {
  const { serverOpen, mallBuys } = player.state;
  const refreshGoods = offered(player);
  // A pack without a count is left out, as undefined > 0 is false.
  const boughtGoods = refreshGoods.filter((id) => mallBuys[id] > 0);
  player.send(SM_LimitMallInfo, { refreshGoods, boughtGoods, manualRefreshTime: serverOpen.refreshes });
}
