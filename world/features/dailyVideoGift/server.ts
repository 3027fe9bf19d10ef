/*
 * Counts a player's seconds online each day and gives out the gifts for them, strictly in the
 * order of the table. `taken` is both the number of gifts claimed and the index of the next one,
 * which `claim` and `sendSteps` rely on. The morning sets both numbers back to zero.
 */
import { CM_GoblinReward, SM_GoblinInfo } from 'com/zkProtocol/goblin';
import { feature, on } from '../../game/feature';
import { toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { readGoods } from '../bag/goods';
import { reward } from '../bag/server';
import { DAILY_VIDEO_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** Of today: the time online, and the steps that were taken. */
    dailyVideoGift: { seconds: number; taken: number };
  }
}

const [WAITING, CLAIMABLE, TAKEN] = [0, 1, 2];

export default feature({
  functions: [DAILY_VIDEO_FUNCTION],
  fresh: () => ({ dailyVideoGift: { seconds: 0, taken: 0 } }),
  tell: sendSteps,
  second(player, { dailyVideoGift }) {
    dailyVideoGift.seconds++;
    // Equality makes the message go out once for each step, at the second it becomes due, and not
    // every second from then on.
    if (stepsOf(player).some(({ onlineTime }) => onlineTime === dailyVideoGift.seconds)) sendSteps(player);
  },
  morning(_, state) {
    state.dailyVideoGift = { seconds: 0, taken: 0 };
  },
  answers: [on(CM_GoblinReward, claim)],
});

function claim({ id }: CM_GoblinReward, player: Player) {
  const gift = player.state.dailyVideoGift;
  // Once all gifts are taken the index is past the end, and `need` refuses.
  const { id: next, onlineTime = 0, rewardID = 0 } = need(stepsOf(player)[gift.taken]);
  // The id must be that of the next gift, so a repeated or early request gains nothing.
  need(id === next && gift.seconds >= onlineTime);
  gift.taken++;
  reward(player, readGoods(player.game.tables.row('REWARDRESOURCE', rewardID)?.rewardDefs));
  sendSteps(player);
}

function stepsOf({ game }: Player) {
  return game.tables.rows('DAILYBENEFITSRESOURCE');
}

function sendSteps(player: Player) {
  const { seconds, taken } = player.state.dailyVideoGift;
  const states = stepsOf(player).map(({ id = 0, onlineTime = 0 }, place) => {
    // Taken is tested first, since a taken step has its time behind it too. After 200 seconds with
    // one gift claimed, the steps are taken, claimable and waiting.
    return [id, place < taken ? TAKEN : seconds >= onlineTime ? CLAIMABLE : WAITING] as const;
  });
  player.send(SM_GoblinInfo, { rewardMap: new Map(states), onlineTime: toLong(seconds) });
}
