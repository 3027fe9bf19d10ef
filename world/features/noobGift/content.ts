/*
 * Offers three starter packs, where each price makes a gift row, a reward row and a product that
 * share one id.
 */
import { content, diamonds, item, ownIds, say, upTo } from '../../content/declare';
import { boxTicket } from '../bag/content';

export const STARTER_FUNCTION = 30021;

const id = ownIds(STARTER_FUNCTION);
/**
 * The contents follow the price: the pack for 18 brings 360 diamonds and 180 tickets.
 */
const prices = [6, 18, 30];

export default content({
  tables: {
    NEWPLAYERGIFTRESOURCE: upTo(prices.length, (n) => ({ id: n, index: n, rechargeId: id(n), rewardId: id(n) })),
    REWARDRESOURCE: prices.map((money, i) => ({
      id: id(i + 1),
      rewardDefs: [diamonds(20 * money), item(boxTicket, 10 * money)],
    })),
  },
  products: Object.fromEntries(prices.map((money, i) => [id(i + 1), { name: say('新手礼包', 'Starter Pack'), money }])),
});
