/*
 * Builds a seven-day contest of two stages under one main activity. The activity entries, stage
 * rows and point rules are all mapped from `stages`, and the server side maps its runs, task
 * modules and ranks from the same list. Row ids and stage ids come from positions in that list.
 */
import { diamonds, ownIds, say } from '../../content/declare';
import { resourceIdOf, score, usualPacks, usualTasks, withActivities } from '../activities/rows';

export const HERO_FUNCTION = 31101;
/**
 * Joined as "10060_41" in value 200806, while the server fills ranking 41 with the total of both
 * stages.
 */
export const [MAIN_ACTIVITY, MAIN_RANKING] = [10060, 41];
const PREVIEW_REWARD = ownIds(HERO_FUNCTION)(1);

/**
 * The order matters: it makes the heats stage 1 and the final stage 2. Days 1 to 4 and 5 to 7
 * follow each other without gap or overlap.
 */
export const stages = [
  { type: 10061, name: say('初赛', 'Heats'), days: [1, 4], moduleId: 16, rankType: 42 },
  { type: 10062, name: say('决赛', 'Final'), days: [5, 7], moduleId: 17, rankType: 43 },
] as const;

const title = say('最强英雄', 'Best Hero');
const mainActivityId = resourceIdOf(MAIN_ACTIVITY);

/**
 * The main activity gets only a name; tasks and packs belong to the stages.
 */
export default withActivities(
  {
    [MAIN_ACTIVITY]: { name: title },
    ...Object.fromEntries(
      stages.map(({ type, name }) => [type, { name, tasks: usualTasks(score(10)), packs: usualPacks() }]),
    ),
  },
  {
    tables: {
      ACTIVITYSTAGERESOURCE: stages.map(({ type, name, moduleId, rankType }, i) => ({
        id: i + 1,
        stageId: i + 1,
        mainActivityId,
        activityId: resourceIdOf(type),
        stageName: name,
        activityName: title,
        rankType,
        activityTaskType: moduleId,
      })),
      ACTIVITYPOINTRESOURCE: stages.map(({ type }, i) => ({
        id: i + 1,
        activityId: resourceIdOf(type),
        ruleDesc: say('每完成一个任务得10分', 'Each task brings 10 points'),
      })),
      ACTIVITYREWARDREVIEWRESOURCE: [{ id: 1, mainActivityId, rewardReview: PREVIEW_REWARD }],
      REWARDRESOURCE: [{ id: PREVIEW_REWARD, rewardDefs: [diamonds(1000)] }],
    },
    values: {
      200800: [], // "hero_item"
      200804: 100, // the deepest rank that is shown
      200805: 24, // hours that the result stays on show
      200806: [`${MAIN_ACTIVITY}_${MAIN_RANKING}`],
      200807: [MAIN_ACTIVITY],
    },
  },
);
