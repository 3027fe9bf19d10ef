/*
 * Sets up a prize draw with two big prizes and three ordinary ones. One list feeds two tables,
 * where a prize and its goods share an id made from the position in the list.
 */
import { coins, diamonds, item, ownIds, say } from '../../content/declare';
import { resourceIdOf, usualPacks, withActivities } from '../activities/rows';
import { enhanceStone, heroStone } from '../bag/content';
import { ticketId } from '../box/rules';

export const SEARCH_FUNCTION = 31031;
export const SEARCH_ACTIVITY = 10078;
export const [BIG, ORDINARY] = [1, 2];
/**
 * The server wraps its luck counter at this number, so it is also the number of searches from one
 * big prize to the next.
 */
export const LUCK_FOR_BIG = 5;
const id = ownIds(SEARCH_FUNCTION);

/**
 * Add new prizes at the end. Ids follow the position, and players' wins are stored by reward id,
 * so an insertion further up would pass old counts on to other prizes.
 */
const prizes = [
  { prize: diamonds(300), type: BIG, maxNum: 1, minLucky: LUCK_FOR_BIG, showWeight: 1 },
  { prize: item(heroStone, 20), type: BIG, maxNum: 2, minLucky: LUCK_FOR_BIG, showWeight: 1 },
  { prize: item(ticketId, 15), type: ORDINARY, showWeight: 2 },
  { prize: item(enhanceStone, 5), type: ORDINARY, showWeight: 3 },
  { prize: coins(800), type: ORDINARY, showWeight: 3 },
];

export default withActivities(
  { [SEARCH_ACTIVITY]: { name: say('幸运寻宝', 'Lucky Search'), packs: usualPacks() } },
  {
    tables: {
      LUCKYTREASURERESOURCE: prizes.map(({ prize: _, ...row }, i) => ({
        ...row,
        id: id(i + 1),
        activityId: resourceIdOf(SEARCH_ACTIVITY),
        rewardId: id(i + 1),
        sort: prizes.length - i,
      })),
      REWARDRESOURCE: prizes.map(({ prize }, i) => ({ id: id(i + 1), rewardDefs: [prize] })),
    },
  },
);
