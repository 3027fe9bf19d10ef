/*
 * Declares the weekend's two activities, the prizes of its video draw and the tiers that reward a
 * number of draws. The tier list feeds two tables, which the shared id ties together.
 */
import { coins, diamonds, item, ownIds, say } from '../../content/declare';
import { usualPacks, withActivities } from '../activities/rows';
import { ticketId } from '../box/rules';
import { videoRow } from '../videoReward/content';

export const WEEKEND_FUNCTION = 31281;
export const WEEKEND_ACTIVITY = 10280;
export const BUNDLES_FUNCTION = 31225;
const BUNDLES_ACTIVITY = 10180;
export const PERIOD = 1;
const id = ownIds(WEEKEND_FUNCTION);

/**
 * The weights add up to 6: the diamonds have 1 part, the tickets 2 and the coins 3.
 */
export const prizes = [
  { rewards: [diamonds(30)], weight: 1 },
  { rewards: [item(ticketId, 10)], weight: 2 },
  { rewards: [coins(500)], weight: 3 },
];
/**
 * Gives tiers at 1, 3 and 6 draws, worth 20, 60 and 120 diamonds below. At three videos a day, the
 * last takes at least two days.
 */
const tiers = [1, 3, 6].map((num, i) => ({ id: id(i + 1), num, order: i + 1 }));

export default withActivities(
  {
    [WEEKEND_ACTIVITY]: { name: say('周末福利', 'Weekend') },
    [BUNDLES_ACTIVITY]: { name: say('周末礼包', 'Bundles'), packs: usualPacks() },
  },
  {
    tables: {
      ADVERTISEMENTRESOURCE: [videoRow(WEEKEND_FUNCTION, { num: 3, cd: 5 })],
      WEEKENDBENEFITCAREERRESOURCE: tiers.map((tier) => ({
        ...tier,
        id: String(tier.id),
        circle: [PERIOD, PERIOD],
        rewardId: tier.id,
      })),
      REWARDRESOURCE: tiers.map(({ id, num }) => ({ id, rewardDefs: [diamonds(20 * num)] })),
    },
  },
);
