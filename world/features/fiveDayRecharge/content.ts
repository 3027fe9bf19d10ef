import { coins, content, diamonds, item, ownIds, say, upTo } from '../../content/declare';
import { resourceIdOf, withActivities } from '../activities/rows';
import { boxTicket, enhanceStone } from '../bag/content';

export const FIVE_DAYS_FUNCTION = 31224;
export const FIVE_DAYS_ACTIVITY = 10170;
export const LAST_DAY = 5;
export const DAILY_TARGET = 6;

/** That of a day has its number. */
export const rewardId = ownIds(FIVE_DAYS_FUNCTION);
const bigRewards = [item(boxTicket, 300), diamonds(500), item(enhanceStone, 100)];
export const bigRewardIds = bigRewards.map((_, i) => rewardId(10 + i));

const activityOnlyId = resourceIdOf(FIVE_DAYS_ACTIVITY);

export default content(
  withActivities(
    { [FIVE_DAYS_ACTIVITY]: { name: say('五日累充', 'Five Days') } },
    {
      tables: {
        FIVEDAYRECHARGERESOURCE: upTo(LAST_DAY, (id) => ({
          id,
          activityOnlyId,
          index: id,
          value: DAILY_TARGET,
          rewardId: rewardId(id),
        })),
        FIVEDAYREWARDRESOURCE: [{ id: 1, activityOnlyId, rewardId: bigRewardIds }],
        REWARDRESOURCE: [
          ...upTo(LAST_DAY, (day) => ({ id: rewardId(day), rewardDefs: [coins(1000 * day)] })),
          ...bigRewards.map((goods, i) => ({ id: bigRewardIds[i], rewardDefs: [goods] })),
        ],
      },
    },
  ),
);
