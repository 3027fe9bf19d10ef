/*
 * Declares a free deal, two paid ones and a bundle, each limited to one a day.
 */
import { coins, content, diamonds, item, ownIds, say, upTo } from '../../content/declare';
import { boxTicket } from '../bag/content';

export const DEAL_FUNCTION = 30105;

/**
 * The order gives the ids 1 to 4 of the function, and players' state holds these ids.
 */
export const [FREE_DEAL, SMALL_DEAL, LARGE_DEAL, BUNDLE] = upTo(4, ownIds(DEAL_FUNCTION));

/**
 * The bundle lists no rewards of its own: what it brings is the right to claim the deals day by
 * day.
 */
const deal = { type: 11, limit: 1, isDaily: true };

export default content({
  goods: {
    [FREE_DEAL]: { ...deal, name: say('每日赠礼', 'Daily Treat'), rewards: [coins(300)] },
    [SMALL_DEAL]: { ...deal, name: say('小特惠', 'Small Deal'), rewards: [item(boxTicket, 15)], money: 1 },
    [LARGE_DEAL]: { ...deal, name: say('大特惠', 'Large Deal'), rewards: [diamonds(90)], money: 6 },
    [BUNDLE]: { ...deal, name: say('七日全包', 'All Deals for 7 Days'), rewards: [], money: 30, isPackage: 1 },
  },
});
