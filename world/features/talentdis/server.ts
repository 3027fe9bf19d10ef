import { SM_TalentDerivationTaskInfo } from 'com/zkProtocol/modeltask';
import { feature } from '../../game/feature';
import { tasksOf } from '../activities/tasks';

const TASK_MODULE = 15;

/** The talent derivation, and the loop party that shows the same tasks. */
export default feature({
  functions: [30085, 30071],
  taskModules: { [TASK_MODULE]: { activityId: 10047, scoreTo: 10048 } },
  tell: (player) => player.send(SM_TalentDerivationTaskInfo, { tasks: tasksOf(player, TASK_MODULE), round: 1 }),
});
