/*
 * Declares two bowls, each linked to its own reward row: 500 coins for the first and 5 diamonds
 * for the second.
 */
import { coins, content, diamonds, ownIds, say } from '../../content/declare';

export const BOWL_FUNCTION = 30103;

const id = ownIds(BOWL_FUNCTION);

export default content({
  tables: {
    TERRITORYTREASURERESOURCE: [
      { id: 1, name: say('金币盆', 'Bowl of Coins'), reward: id(1) },
      { id: 2, name: say('钻石盆', 'Bowl of Diamonds'), reward: id(2) },
    ],
    REWARDRESOURCE: [coins(500), diamonds(5)].map((goods, i) => ({ id: id(i + 1), rewardDefs: [goods] })),
  },
});
