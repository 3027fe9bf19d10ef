/*
 * Ties the activities into the game: the state they start with, what players are told, the
 * requests that are answered, the shop's counter and a console command. The calendar is shared by
 * all players, while standings and draws belong to each one. `allows` asks that calendar, so a
 * change of event also changes which functions are open, and players then have to be told anew.
 */
import { CM_GainActivityScoreReward, CM_GainActivityScoreRewardAll, CM_OpenActivity } from 'com/zkProtocol/activity';
import { CM_LotteryDraw, CM_LotteryDrawSelfPick } from 'com/zkProtocol/lotterydraw';
import { CM_GainTaskReward, CM_GainTaskRewardAll } from 'com/zkProtocol/modeltask';
import { type Feature, feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { whole } from '../console/words';
import { isOpen } from '../functions/server';
import type { Counter, ShopRow } from '../mall/server';
import { isInSeason, newCalendar, startEvent, takesTurns } from './calendar';
import { SCORE_TYPE } from './content';
import { draw, pickPrize, resetDailyDraws, tellDraw } from './draws';
import { needRun, openActivity, sendActivity, sendAllActivities } from './runs';
import { addScore, claimAllTiers, claimTier, goodsOfReward, payInActivity, pointsIn } from './score';
import { claimAllTasks, claimTask, countDeed, measureTasks, resetDailyTasks, tellTasks } from './tasks';

// Runs begin and end at midnight, when all features are told anew.
export default feature({
  // Buttons show the time of their activities.
  isEarly: true,
  fresh: () => ({ activities: {}, draws: {} }),
  // The calendar starts two days before today's midnight, so the game opens on day 3 of the first
  // week.
  shared: ({ now }) => ({ calendar: newCalendar(now) }),
  tell: (player, _, occasion) => sendAllActivities(player, occasion === 'entry'),
  tellFor,
  allows: ({ game }, functionId) => isInSeason(game, functionId),
  second: measureTasks,
  midnight(player) {
    resetDailyTasks(player);
    resetDailyDraws(player);
  },
  deed: countDeed,
  counter,
  // Whoever gives score knows the activity, and adds it there.
  receives: { [SCORE_TYPE]: () => {} },
  answers: [
    on(CM_OpenActivity, openActivity),
    on(CM_GainActivityScoreReward, claimTier),
    on(CM_GainActivityScoreRewardAll, claimAllTiers),
    on(CM_GainTaskReward, claimTask),
    on(CM_GainTaskRewardAll, claimAllTasks),
    on(CM_LotteryDraw, draw),
    on(CM_LotteryDrawSelfPick, pickPrize),
  ],
  commands: {
    event: { takes: 'id ...', help: 'runs the events of these buttons for the rest of the week', run: startEvents },
  },
});

/** Many red dots look at an activity only when its record comes while their function is open. */
function tellFor(player: Player, { functions = [], taskModules = {}, draws = {} }: Feature) {
  const open = functions.filter((id) => isOpen(player, id));
  const activityIds = open.flatMap((id) => player.game.tables.row('BUTTONSORTRESOURCE', id)?.activityId ?? []);
  for (const moduleId of Object.keys(taskModules)) tellTasks(player, Number(moduleId));
  for (const functionId of Object.keys(draws)) tellDraw(player, Number(functionId));
  // Several open functions may name the same activity; the set sends its record once.
  for (const activityId of new Set<number>(activityIds)) sendActivity(player, activityId);
}

/** Packs are sold only during their run, may cost or bring score, and are counted in the activity's record. */
function counter(player: Player, { activityOnlyId = 0, rewardId }: ShopRow, amount: number): Counter | undefined {
  const { game } = player;
  // The shop row names the run's row, not the activity: 501 leads back to activity 5. Goods that
  // lead to none get no counter here.
  const activityId = game.tables.row('ACTIVITYRESOURCE', activityOnlyId)?.activityId;
  if (!activityId) return;
  // Refuses before a counter exists, so nothing has been paid by then.
  needRun(player, activityId);
  return {
    pay: (price) => payInActivity(player, activityId, price),
    sold() {
      // Buying 3 packs of 10 points each adds 30.
      addScore(player, activityId, amount * pointsIn(goodsOfReward(game, rewardId)));
      // `addScore` sends nothing for a pack without score, yet the record must still show the new
      // count of bought packs.
      sendActivity(player, activityId);
    },
  };
}

function startEvents({ game }: Player, ...words: string[]) {
  const functionIds = words.map(whole);
  // All ids are checked before the first event starts, so one wrong id changes nothing. The length
  // is checked too because `every` accepts an empty list.
  need(functionIds.length > 0 && functionIds.every(takesTurns));
  // Of two events in the same lane the later one stays, since each lane keeps one choice.
  for (const functionId of functionIds) startEvent(game, functionId);
  for (const player of game.players.online()) game.tell(player, 'time');
}
