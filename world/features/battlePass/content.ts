/*
 * Sets up two activities and one product. The score activity is fed by tasks, the gift activity
 * has a money tier and three packs, and a small table gives the free and paid rewards of the
 * track. PASS_PRODUCT keys the product and is also written into value 104002, next to the resource
 * of the score activity.
 */
import { coins, content, diamonds, item, ownIds, say, upTo } from '../../content/declare';
import { resourceIdOf, score, usualTasks, withActivities } from '../activities/rows';
import { boxTicket } from '../bag/content';

export const PASS_FUNCTION = 30075;
export const [SCORE_ACTIVITY, GIFT_ACTIVITY] = [10038, 10040];
export const PASS_PRODUCT = ownIds(PASS_FUNCTION)(1);

/**
 * Row 3 of the track, for example, needs a task score of 30 and holds coins(1500) and
 * diamonds(600).
 */
export default content(
  withActivities(
    {
      [SCORE_ACTIVITY]: { name: say('战令', 'Battle Pass'), tasks: usualTasks(score(10)) },
      [GIFT_ACTIVITY]: {
        name: say('战令礼包', 'Pass Gifts'),
        tiers: [[30, diamonds(100)]],
        packs: [
          { name: say('免费礼包', 'Free Pack'), rewards: [coins(300)], limit: 1 },
          { name: say('小礼包', 'Small Pack'), rewards: [item(boxTicket, 60)], money: 6 },
          { name: say('大礼包', 'Large Pack'), rewards: [item(boxTicket, 360)], money: 30 },
        ],
      },
    },
    {
      tables: {
        WARORDERRESOURCE: upTo(3, (id) => ({
          id,
          task: 10 * id,
          creamReward: [coins(500 * id)],
          apexReward: [diamonds(200 * id)],
        })),
      },
      products: { [PASS_PRODUCT]: { name: say('高级战令', 'Premium Pass'), money: 30 } },
      values: { 104002: [`${resourceIdOf(SCORE_ACTIVITY)}_${PASS_PRODUCT}`] },
    },
  ),
);
