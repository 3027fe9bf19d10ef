/*
 * Defines four activities under one function: a seven-day sign-in, chest tasks, special offers and
 * a small shop where diamonds buy coins and tickets. The sign-in lists only reward ids, and the
 * rows behind them are built at the end, one for each day.
 */
import { coins, diamonds, item, ownIds, say, upTo } from '../../content/declare';
import { resourceIdOf, usualPacks, usualTasks, withActivities } from '../activities/rows';
import { ticketId } from '../box/rules';

export const OPENING_FUNCTION = 30031;
export const Opening = { SIGN_IN: 10008, TASKS: 10009, OFFERS: 10010, LIMITED_SHOP: 10011 };
/**
 * The server code looks up a day's reward with this too, so both sides share one numbering.
 */
export const signRewardId = ownIds(OPENING_FUNCTION);

const DAYS = 7;

/**
 * Sign-in rewards grow with the day: day 1 gives 10 tickets and 500 coins, day 7 gives 70 and
 * 3500.
 */
export default withActivities(
  {
    [Opening.SIGN_IN]: {
      name: say('七日签到', 'Sign-in'),
      conditionRewards: upTo(DAYS, (day) => ({ cond: [day], reward: [[], [signRewardId(day)]] })),
    },
    [Opening.TASKS]: { name: say('开箱有礼', 'Chest Bonus'), tasks: usualTasks() },
    [Opening.OFFERS]: {
      name: say('特惠礼包', 'Special Offers'),
      packs: usualPacks().map((pack) => ({ ...pack, activityId: resourceIdOf(Opening.OFFERS) })),
    },
    [Opening.LIMITED_SHOP]: {
      name: say('限购商店', 'Limited Shop'),
      packs: [
        { name: say('小袋金币', 'Purse of Coins'), rewards: [coins(2000)], price: [diamonds(10)], limit: 1 },
        { name: say('一叠锤子券', 'Wad of Tickets'), rewards: [item(ticketId, 20)], price: [diamonds(20)], limit: 1 },
        { name: say('大袋金币', 'Sack of Coins'), rewards: [coins(10_000)], price: [diamonds(40)], limit: 1 },
        {
          name: say('一箱锤子券', 'Crate of Tickets'),
          rewards: [item(ticketId, 100)],
          price: [diamonds(80)],
          limit: 1,
        },
      ],
    },
  },
  {
    tables: {
      REWARDRESOURCE: upTo(DAYS, (day) => ({
        id: signRewardId(day),
        rewardDefs: [item(ticketId, 10 * day), coins(500 * day)],
      })),
    },
  },
);
