/*
 * Handles video buttons for all features that declare a grant under videos. A claim joins three
 * things by function id: the table row with limits and price, the grant, and the player's record
 * of today's claims. All checks come before the grant, and the grant comes before payment and
 * counting, so a refusal leaves the record as it was.
 */
import { CM_VideoRewardInfos, SM_VideoRewardInfos, VideoRewardInfoVo } from 'com/zkProtocol/videoreward';
import { SECOND } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { hourglass } from '../bag/content';
import { items, readGoods } from '../bag/goods';
import { needGoods, pay, reward } from '../bag/server';
import { isOpen } from '../functions/server';
import { count } from '../task/server';
import { BOX_VIDEO_FUNCTION, WAIT_NOTICE } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** Today's claims by function. */
    videos: Record<number, { times: number; readyAt: number }>;
  }
  interface Feature {
    /** By function, what its video button gives. A grant may refuse, and then nothing is counted or paid. */
    videos?: Record<number, (player: Player) => void>;
    /** Whether the player waits the shorter time between videos. */
    shortensVideoWait?(player: Player): boolean;
  }
}

export default feature({
  functions: [BOX_VIDEO_FUNCTION],
  // Other features have video buttons too.
  isAlwaysTold: true,
  fresh: () => ({ videos: {} }),
  tell: sendVideos,
  morning(_, state) {
    // Drops the waiting times together with the counts, so a wait still running ends in the
    // morning too.
    state.videos = {};
  },
  answers: [on(CM_VideoRewardInfos, claim)],
  videos: {
    [BOX_VIDEO_FUNCTION](player) {
      // Refusing here stops the claim before it is paid or counted.
      need(isOpen(player, BOX_VIDEO_FUNCTION));
      reward(player, [items(hourglass, 1)]);
    },
  },
});

function claim({ functionId, cost }: CM_VideoRewardInfos, player: Player) {
  const { game, state } = player;
  const row = need(game.tables.rows('ADVERTISEMENTRESOURCE').find(({ buttonId }) => buttonId === functionId));
  const grant = need(game.joined('videos')[functionId]);
  const { times, readyAt } = claimsOf(player, functionId);
  // A claim with the cost flag needs a row that has a price; without the flag the price is empty.
  const price = cost ? readGoods(need(row.consume)) : [];
  need(times < (row.num ?? 0));
  // Rounded up, so that half a second left is told as 1 and not as 0.
  need(game.now >= readyAt, WAIT_NOTICE, Math.ceil((readyAt - game.now) / SECOND));
  // Checked before the grant but paid after it: the player must be able to pay, yet a grant that
  // refuses costs nothing.
  needGoods(player, price);
  grant(player);
  pay(player, price);
  // One feature that says yes is enough. With the usual row the wait is then 5 seconds instead of
  // 30.
  const wait = game.all('shortensVideoWait').some((shortens) => shortens(player)) ? row.privilegeCd : row.cd;
  state.videos[functionId] = { times: times + 1, readyAt: game.now + (wait ?? 0) * SECOND };
  count(player, 'VIDEO');
  sendVideos(player);
}

function claimsOf({ state }: Player, functionId: number) {
  // Without a record readyAt is 0, a time long past, so the first claim has no wait.
  return state.videos[functionId] ?? { times: 0, readyAt: 0 };
}

export function sendVideos(player: Player) {
  // Walks through the table and not the player's record, so buttons not used today are told as
  // well.
  const infos = player.game.tables.rows('ADVERTISEMENTRESOURCE').map(({ buttonId: functionId = 0 }) => {
    const { times, readyAt } = claimsOf(player, functionId);
    return [functionId, make(VideoRewardInfoVo, { functionId, times, cdEndTime: toLong(readyAt) })] as const;
  });
  player.send(SM_VideoRewardInfos, { funId2info: new Map(infos) });
}
