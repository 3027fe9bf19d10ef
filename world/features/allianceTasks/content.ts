/*
 * Declares the alliance's daily content: three errands that take time, three chest tasks that
 * bring score, and five score tiers, with the rewards they refer to by id.
 */
import { content, item, ownIds, say, upTo } from '../../content/declare';
import { ALLIANCE_COIN, ALLIANCE_FUNCTION } from '../alliance/content';

export const TASKS_AT_ONCE = 101405;
export const SCORE_TIERS = 101422;
const id = (number: number) => ownIds(ALLIANCE_FUNCTION)(100 + number);
/**
 * The offsets keep the three groups of rewards apart, as they share one table: 101 to 103, 111 to
 * 113 and 121 to 125.
 */
const rewardIds = { errand: (n: number) => id(n), task: (n: number) => id(10 + n), tier: (n: number) => id(20 + n) };

const errands = [
  say('巡视营地', 'Patrol the camp'),
  say('护送商队', 'Escort a caravan'),
  say('修补城墙', 'Mend the wall'),
];
const boxes = [5, 20, 50];

/**
 * For n = 2, the errand takes 60 seconds and pays 40 coins, the task asks for 20 chests and pays
 * 20, and the tier needs 120 score and pays 100.
 */
export default content({
  tables: {
    ALLIANCETASKRESOURCE: upTo(3, (n) => ({
      id: n,
      name: errands[n - 1],
      star: n,
      time: 60,
      reward: rewardIds.errand(n),
    })),
    FUNCTIONQUESTRESOURCE: upTo(3, (n) => ({
      id: id(n),
      functionId: ALLIANCE_FUNCTION,
      targetText: say('开启宝箱', 'Open chests'),
      targetDefs: [{ type: 'OPEN_BOX', value: boxes[n - 1] }],
      rewardId: String(rewardIds.task(n)),
      sort: n,
    })),
    REWARDRESOURCE: [
      ...upTo(3, (n) => ({ id: rewardIds.errand(n), rewardDefs: [item(ALLIANCE_COIN, 20 * n)] })),
      ...upTo(3, (n) => ({ id: rewardIds.task(n), rewardDefs: [item(ALLIANCE_COIN, 10 * n)] })),
      ...upTo(5, (n) => ({ id: rewardIds.tier(n), rewardDefs: [item(ALLIANCE_COIN, 50 * n)] })),
    ],
  },
  values: {
    [TASKS_AT_ONCE]: 3,
    [SCORE_TIERS]: upTo(5, (n) => `${60 * n}_${rewardIds.tier(n)}`), // "score_reward"
  },
});
