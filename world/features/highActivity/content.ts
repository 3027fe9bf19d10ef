/*
 * Declares two activities, one with scored tasks and tiers, the other with packs.
 */
import { say } from '../../content/declare';
import { score, usualPacks, usualTasks, usualTiers, withActivities } from '../activities/rows';

export default withActivities({
  10230: { name: say('高光时刻', 'Highlights'), tasks: usualTasks(score(10)), tiers: usualTiers() },
  10231: { name: say('高光礼包', 'Highlight Packs'), packs: usualPacks() },
});
