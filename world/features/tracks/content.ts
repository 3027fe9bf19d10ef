/*
 * Declares the rows, products and item for two passes and a daily sign-in, each with three steps.
 * Both passes point to the same reward rows, so changing one reward changes it in both. They
 * differ in what a step asks for: 2, 4 and 6 badges in the hunt pass, and days 1, 2 and 3 in the
 * sign-in pass.
 */
import { coins, content, diamonds, ownIds, say, upTo } from '../../content/declare';
import { resourceIdOf, withActivities } from '../activities/rows';

export const huntPass = { functionId: 31223, activityId: 10160, product: ownIds(31223)(1) };
export const signPass = { functionId: 31108, activityId: 10070, product: ownIds(31108)(1) };
export const thirtyDays = { functionId: 39000, activityId: 90000 };

/** The score of the hunt pass. */
export const HUNT_BADGE = 108;

/**
 * Free rewards take the own ids 10 + step and paid ones 20 + step. That holds for up to ten steps;
 * with an eleventh, the free row would be 21, which is already the first paid row.
 */
const STEPS = 3;
const id = ownIds(signPass.functionId);

/** Both passes give the same. */
const passRow = (activityId: number, step: number) => ({
  id: step,
  activityOnlyId: resourceIdOf(activityId),
  freeRewardId: id(10 + step),
  payRewardId: id(20 + step),
});

export default content(
  withActivities(
    {
      [huntPass.activityId]: { name: say('围猎战令', 'Hunt Pass') },
      [signPass.activityId]: { name: say('签到战令', 'Sign-in Pass') },
      [thirtyDays.activityId]: { name: say('三十日签到', '30 Days') },
    },
    {
      tables: {
        HUNTINGSOULBATTLEPASSRESOURCE: upTo(STEPS, (step) => ({
          ...passRow(huntPass.activityId, step),
          times: 2 * step,
          rechargeId: huntPass.product,
        })),
        SIGNBATTLEPASSRESOURCE: upTo(STEPS, (day) => ({ ...passRow(signPass.activityId, day), day })),
        SIGNGLOBALRESOURCE: upTo(STEPS, (day) => ({ id: day, day, rewardDefs: [diamonds(10 * day)] })),
        REWARDRESOURCE: upTo(STEPS, (step) => [
          { id: id(10 + step), rewardDefs: [coins(500 * step)] },
          { id: id(20 + step), rewardDefs: [diamonds(100 * step)] },
        ]).flat(),
      },
      products: {
        [huntPass.product]: { name: say('围猎战令', 'Hunt Pass'), money: 18 },
        [signPass.product]: { name: say('签到战令', 'Sign-in Pass'), money: 18 },
      },
      items: {
        [HUNT_BADGE]: [say('围猎徽章', 'Hunt Badge'), 'medal', 3, say('围猎战令的积分。', 'Counts for the hunt pass.')],
      },
      values: { 201001: [`${resourceIdOf(signPass.activityId)}_${signPass.product}`] },
    },
  ),
);
