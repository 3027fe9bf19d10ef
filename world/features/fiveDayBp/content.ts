/*
 * Declares a five-day event in which shovels, earned by tasks or found in packs, are used for
 * digging, together with its pass of three levels and three reward lines. The level and unlock
 * rows belong to the digging activity, while tasks and packs stand under activities of their own.
 * The unlock rows cost 0, 100 and 300 diamonds, so the first line is free.
 */
import { coins, content, item, ownIds, say, upTo } from '../../content/declare';
import { resourceIdOf, score, usualPacks, usualTasks, usualTiers, withActivities } from '../activities/rows';
import { boxTicket, hourglass } from '../bag/content';
import { payMoney } from '../rechargeactivity/content';

export const DIG_PASS_FUNCTION = 31240;
export const [DIGGING, SCORE_TASKS, GIFT_TASKS] = [10211, 10212, 10214];
export const LEVELS = 3;
/**
 * Goes out in one value together with the extra reward, so the two are to be changed with that
 * pair in mind.
 */
export const LEVEL_SCORE = 100;

const id = ownIds(DIG_PASS_FUNCTION);
export const SHOVEL = id(1);
export const EXTRA_REWARD = id(2);

const activityId = resourceIdOf(DIGGING);
/**
 * Gives id(11), id(12) and id(13). Every level uses the same three rewards, so editing one of them
 * changes it for all levels.
 */
const [commonReward, creamReward, apexReward] = upTo(3, (line) => id(10 + line));
/**
 * The same bundle of five is used for the tasks and the packs.
 */
const shovels = item(SHOVEL, 5);

export default content(
  withActivities(
    {
      10210: { name: say('五日战令', 'Dig Pass') },
      [DIGGING]: { name: say('挖宝', 'Digging') },
      [SCORE_TASKS]: {
        name: say('五日任务', 'Five-day Tasks'),
        tasks: usualTasks(score(10), shovels),
        tiers: usualTiers(),
      },
      [GIFT_TASKS]: { name: say('礼包任务', 'Gift Tasks'), tasks: [payMoney(6)] },
      10215: { name: say('五日礼包', 'Five-day Gifts'), packs: usualPacks(shovels) },
    },
    {
      tables: {
        FIVEDAYBPRESOURCE: upTo(LEVELS, (level) => ({
          id: level,
          activityId,
          level,
          commonReward,
          creamReward,
          apexReward,
        })),
        // The condition is the price in diamonds.
        FIVEDAYBPUNLOCKRESOURCE: [0, 100, 300].map((price, i) => ({
          id: i + 1,
          stage: i + 1,
          activityId,
          condition: String(price),
        })),
        REWARDRESOURCE: [
          { id: commonReward, rewardDefs: [coins(1000)] },
          { id: creamReward, rewardDefs: [item(boxTicket, 40)] },
          { id: apexReward, rewardDefs: [item(hourglass, 5)] },
          { id: EXTRA_REWARD, rewardDefs: [coins(500)] },
        ],
      },
      items: { [SHOVEL]: [say('铁锹', 'Shovel'), 'key', 3, say('用来挖宝。', 'Digs for treasure.')] },
      values: { 202502: [LEVEL_SCORE, EXTRA_REWARD], 202504: [`${activityId}_${SHOVEL}`] },
    },
  ),
);
