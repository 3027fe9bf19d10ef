import { say } from '../../content/declare';
import { score, usualPacks, usualTasks, usualTiers, withActivities } from '../activities/rows';

export default withActivities(
  {
    10047: { name: say('演化任务', 'Talent Tasks'), tasks: usualTasks(score(10)) },
    10048: { name: say('演化奖励', 'Talent Rewards'), tiers: usualTiers() },
    10049: { name: say('演化礼包', 'Talent Packs'), packs: usualPacks() },
  },
  { values: { 102802: [] } }, // banners of the loop party, "round:picture"
);
