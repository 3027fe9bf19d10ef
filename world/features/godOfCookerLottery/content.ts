/*
 * Declares a card game of three floors on which pairs are to be found, with its price and its
 * prizes. Both tables come from one list of pairs: one takes each pair without its prize, the
 * other the prize under the same id, so every rewardId has its row. Prizes grow with the floor; on
 * the second they are 100 diamonds, 20 tickets and 1000 coins.
 */
import { coins, diamonds, item, ownIds, say, upTo } from '../../content/declare';
import { resourceIdOf, usualPacks, withActivities } from '../activities/rows';
import { ticketId } from '../box/rules';

export const PAIRS_FUNCTION = 31239;
export const [PAIRS_ACTIVITY, PAIRS_GIFTS] = [10200, 10201];
/**
 * The six cards must equal the three pairs of a floor times the two cards of each.
 */
export const [FLOORS, CARDS] = [3, 6];
/**
 * Numbers 1 and 2 are taken below, and the pairs use 10 to 12, 20 to 22 and 30 to 32, so no two
 * ids clash.
 */
const id = ownIds(PAIRS_FUNCTION);

export const SPICE = id(1);
export const BIG_PAIR_FIRST = id(2);

/** Three pairs on each floor; the first is the big one. */
const pairs = upTo(FLOORS, (floor) =>
  [diamonds(50 * floor), item(ticketId, 10 * floor), coins(500 * floor)].map((prize, i) => ({
    id: id(10 * floor + i),
    floor,
    group: i + 1,
    prize,
  })),
).flat();

export default withActivities(
  {
    [PAIRS_ACTIVITY]: { name: say('厨神翻牌', 'Pairs') },
    [PAIRS_GIFTS]: { name: say('厨神礼包', 'Kitchen Packs'), packs: usualPacks(item(SPICE, CARDS)) },
  },
  {
    items: { [SPICE]: [say('秘制香料', 'Secret Spice'), 'leaf', 4, say('用来翻一张牌。', 'Turns one card.')] },
    tables: {
      GOODLUCKRESOURCE: pairs.map(({ prize: _, ...row }) => ({
        ...row,
        activityId: resourceIdOf(PAIRS_ACTIVITY),
        rewardId: row.id,
        number: 2,
        isBigReward: Number(row.group === 1),
        isGod: Number(row.group === 1 && row.floor === FLOORS),
        consume: [item(SPICE, 1)],
        opensever: [1, 9999],
      })),
      REWARDRESOURCE: pairs.map(({ id, prize }) => ({ id, rewardDefs: [prize] })),
    },
    values: { 106201: { [resourceIdOf(PAIRS_ACTIVITY)]: `1_${FLOORS}|${CARDS}` } },
    notices: { [BIG_PAIR_FIRST]: say('先找到本层的大奖', 'First find the big pair of this floor') },
  },
);
