import { CM_GainFreeReward, SM_FreeRewardInfo } from 'com/zkProtocol/activityrecharge';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { refusals } from '../activities/content';
import { needRun, standingOf } from '../activities/runs';
import { items } from '../bag/goods';
import { coin, reward } from '../bag/server';
import { DAILY_ACTIVITY, TOTAL_ACTIVITY } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** By activity, the start of the run whose free reward is claimed. */
    freeRewards: Record<number, number>;
  }
  interface Feature {
    /** Its activities that have a free reward in each run. It tells them with `sendFreeReward`. */
    freeRewards?: readonly number[];
  }
}

const FREE_COINS = 500;

export default feature({
  functions: [30022, 30073, 30086],
  fresh: () => ({ freeRewards: {} }),
  freeRewards: [TOTAL_ACTIVITY, DAILY_ACTIVITY],
  runs: { [TOTAL_ACTIVITY]: { isLasting: true } },
  taskModules: { 11: { activityId: TOTAL_ACTIVITY }, 12: { activityId: DAILY_ACTIVITY, isDaily: true } },
  measures: { MONEY_PAID: ({ state }) => state.payments.money },
  tell(player) {
    sendFreeReward(player, TOTAL_ACTIVITY);
    sendFreeReward(player, DAILY_ACTIVITY);
  },
  answers: [
    on(CM_GainFreeReward, ({ activityId }, player) => {
      need(player.game.all('freeRewards').flat().includes(activityId));
      const { start } = needRun(player, activityId);
      need(player.state.freeRewards[activityId] !== start, refusals.nothingToClaim);
      player.state.freeRewards[activityId] = start;
      reward(player, [items(coin, FREE_COINS)]);
      sendFreeReward(player, activityId);
    }),
  ],
});

export function sendFreeReward(player: Player, activityId: number) {
  const isClaimed = player.state.freeRewards[activityId] === standingOf(player, activityId).start;
  player.send(SM_FreeRewardInfo, { activityId, status: Number(isClaimed) });
}
