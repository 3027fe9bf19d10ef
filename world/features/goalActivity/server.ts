/*
 * Ties a task module with rounds and a ranking by score to the same activity, so its id stands in
 * one constant for both.
 */
import { SM_ComplianceTaskInfo } from 'com/zkProtocol/modeltask';
import { feature } from '../../game/feature';
import { rankByScore } from '../activities/score';

const activityId = 10110;

export default feature({
  functions: [31218],
  taskModules: {
    22: {
      activityId,
      hasRounds: true,
      tell: (player, { tasks, round, maxRound }) =>
        player.send(SM_ComplianceTaskInfo, { activityId, tasks, round, maxRound }),
    },
  },
  ranks: { 53: rankByScore(activityId) },
});
