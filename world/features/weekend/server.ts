/*
 * Lets a player draw a weighted prize for each weekend video and claim tiers for the number of
 * draws. The draw is registered as a video grant, so the daily limit, the wait and the payment are
 * dealt with by the video feature, which calls it. Draws and claimed tiers live in the weekend
 * state, which begins anew with each run of the activity.
 */
import { CM_ActivityRewardGain } from 'com/zkProtocol/activity';
import { SM_WeekendVideoLotteryDrawInfo } from 'com/zkProtocol/weekendvideolotterydraw';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { pickByWeight } from '../../game/random';
import { refusals } from '../activities/content';
import { needRun } from '../activities/runs';
import { goodsOfReward } from '../activities/score';
import { readGoods } from '../bag/goods';
import { reward } from '../bag/server';
import { isOpen } from '../functions/server';
import { sendVideos } from '../videoReward/server';
import { BUNDLES_FUNCTION, PERIOD, prizes, WEEKEND_ACTIVITY, WEEKEND_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The draws of this run, and its claimed tiers. */
    weekend: { drawTimes: number; rewards: number[] };
  }
}

const DRAW_SOURCE = 12746;
/**
 * A function and not a constant, because the rewards array is changed in place: a shared one would
 * mix the claims of different players.
 */
const newWeekend = () => ({ drawTimes: 0, rewards: [] });

export default feature({
  functions: [WEEKEND_FUNCTION, BUNDLES_FUNCTION],
  fresh: () => ({ weekend: newWeekend() }),
  runs: { [WEEKEND_ACTIVITY]: { begin: ({ state }) => (state.weekend = newWeekend()) } },
  tell(player) {
    // The bundles alone need no news of the draws.
    if (!isOpen(player, WEEKEND_FUNCTION)) return;
    // The button's dot looks at the videos only when they are told while it is open.
    sendVideos(player);
    sendDraws(player);
  },
  videos: { [WEEKEND_FUNCTION]: draw },
  answers: [
    on(CM_ActivityRewardGain, ({ activityId, index }, player, usual) =>
      activityId === WEEKEND_ACTIVITY ? claimTier(player, index) : usual(),
    ),
  ],
});

function draw(player: Player) {
  // Comes first, so that outside a run the video claim is refused before it is counted.
  needRun(player, WEEKEND_ACTIVITY);
  // Claiming a tier does not lower this number, so six draws are enough for all three tiers.
  player.state.weekend.drawTimes++;
  reward(player, readGoods(pickByWeight(prizes, player.game.random).rewards), DRAW_SOURCE);
  sendDraws(player);
}

function claimTier(player: Player, tierId: number) {
  const { game, state } = player;
  needRun(player, WEEKEND_ACTIVITY);
  const tiers = game.tables.rows('WEEKENDBENEFITCAREERRESOURCE');
  // The table keeps ids as text while the request brings a number, hence the conversion.
  const { num = 0, rewardId } = need(tiers.find(({ id }) => Number(id) === tierId));
  // With 3 draws the tiers for 1 and 3 can be claimed once each, while the one for 6 is refused.
  need(num <= state.weekend.drawTimes && !state.weekend.rewards.includes(tierId), refusals.nothingToClaim);
  state.weekend.rewards.push(tierId);
  reward(player, goodsOfReward(game, rewardId));
  sendDraws(player);
}

function sendDraws(player: Player) {
  // The state's field names must match those of the message, since the state is spread into it.
  player.send(SM_WeekendVideoLotteryDrawInfo, { periodId: PERIOD, ...player.state.weekend });
}
