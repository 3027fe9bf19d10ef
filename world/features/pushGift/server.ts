/*
 * Keeps a player's limited offers: the client asks for one, it runs for the time in its table row,
 * and it goes when it is bought or its time is up. The client can pause the clocks; the end times
 * stay untouched until `resume` moves them on by the length of the pause. Changes to the list or
 * the pause are followed by `sendOffers`, which sends the whole list anew.
 */
import {
  CM_AddDirectBuy,
  CM_ContinueDirectBuy,
  CM_PauseDirectBuy,
  DirectBuyVO,
  SM_DirectBuyInfo,
} from 'com/zkProtocol/directbuy';
import { SECOND } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { isOpen } from '../functions/server';
import { SOLD_OUT } from '../recharge/content';
import { OFFER_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** `pausedAt` is 0 while their clocks run. */
    giftOffers: { list: { id: number; end: number }[]; pausedAt: number };
  }
}

const [RUNNING, PAUSED] = [1, 2];

export default feature({
  functions: [OFFER_FUNCTION],
  fresh: () => ({ giftOffers: { list: [], pausedAt: 0 } }),
  tell: sendOffers,
  second(player, { giftOffers: offers }) {
    // During a pause the moment it began stands in for the present, so no offer can run out.
    const now = offers.pausedAt || player.game.now;
    // The test comes first because `keep` sends the list, which would otherwise go out every
    // second.
    if (offers.list.some(({ end }) => end <= now)) keep(player, ({ end }) => end > now);
  },
  // Returns nothing for a product that is not in this table. For one that is, the offer must still
  // be in the player's list; the returned function then takes the offer away and hands over the
  // goods.
  sells(player, productId) {
    const row = player.game.tables.rows('DIRECTBUYRESOURCE').find(({ rechargeId }) => rechargeId?.includes(productId));
    if (!row) return;
    need(
      player.state.giftOffers.list.some(({ id }) => id === row.id),
      SOLD_OUT,
    );
    return () => {
      keep(player, ({ id }) => id !== row.id);
      return goodsOfReward(player.game, row.rewardId?.[0]);
    };
  },
  answers: [
    on(CM_AddDirectBuy, add),
    on(CM_PauseDirectBuy, (_, player) => {
      // A second request during a pause keeps the first moment; a later one would lose part of the
      // pause.
      player.state.giftOffers.pausedAt ||= player.game.now;
      sendOffers(player);
    }),
    on(CM_ContinueDirectBuy, (_, player) => {
      resume(player);
      sendOffers(player);
    }),
  ],
});

/** The client asks by itself, so it is never refused aloud. */
function add({ id }: CM_AddDirectBuy, player: Player) {
  const { game, state } = player;
  const seconds = game.tables.row('DIRECTBUYRESOURCE', id)?.continueTime;
  // An offer that is already in the list is not added again, so asking twice does not prolong it.
  if (!seconds || !isOpen(player, OFFER_FUNCTION) || state.giftOffers.list.some((offer) => offer.id === id)) return;
  // This must come before the push, or the new offer would be lengthened by a pause it never had.
  resume(player);
  state.giftOffers.list.push({ id, end: game.now + seconds * SECOND });
  sendOffers(player);
}

/**
 * An offer that ends at 1000, paused at 400 and resumed at 700, then ends at 1300. Without a pause
 * nothing moves.
 */
function resume({ game, state: { giftOffers: offers } }: Player) {
  if (offers.pausedAt) for (const offer of offers.list) offer.end += game.now - offers.pausedAt;
  offers.pausedAt = 0;
}

function keep(player: Player, stays: (offer: { id: number; end: number }) => boolean) {
  player.state.giftOffers.list = player.state.giftOffers.list.filter(stays);
  sendOffers(player);
}

function sendOffers(player: Player) {
  const { list, pausedAt } = player.state.giftOffers;
  // `held` is how long the pause has lasted so far. Added to the stored end, it gives the client
  // the end that would hold if the clocks went on now.
  const [status, held] = pausedAt ? [PAUSED, player.game.now - pausedAt] : [RUNNING, 0];
  player.send(SM_DirectBuyInfo, {
    directBuyVOList: list.map(({ id, end }) => make(DirectBuyVO, { id, status, endTime: toLong(end + held) })),
  });
}
