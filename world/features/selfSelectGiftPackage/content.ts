/*
 * Sets up an activity with two gift packs, one free and one sold as a product, where the player
 * picks part of the contents. The pack rows hold only reward ids, and the reward rows are built
 * separately, so both id formulas must agree.
 */
import { coins, content, diamonds, item, ownIds, type SourceRow, say, upTo } from '../../content/declare';
import { resourceIdOf, withActivities } from '../activities/rows';
import { boxTicket, enhanceStone, hourglass } from '../bag/content';

export const SELF_PICK_FUNCTION = 30074;
export const SELF_PICK_ACTIVITY = 10037;

const id = ownIds(SELF_PICK_FUNCTION);
export const SELF_PICK_PRODUCT = id(100);

const paidPack = say('豪华自选', 'Grand Choice');
/** The fixed part, and two candidates for each slot. */
const contents = (size: number) => [
  diamonds(10 * size),
  coins(500 * size),
  item(boxTicket, 10 * size),
  item(enhanceStone, 5 * size),
  item(hourglass, size),
];

/**
 * Splits five consecutive reward ids: pack 2 gets id(21) as its fixed part, id(22) and id(23) for
 * the first slot, id(24) and id(25) for the second.
 */
function pack(number: number, name: string, rechargeId = 0): SourceRow<'SELFPICKGIFTRESOURCE'> {
  const [fixReward, ...choices] = upTo(5, (part) => id(10 * number + part));
  const activityId = resourceIdOf(SELF_PICK_ACTIVITY);
  return {
    id: number,
    activityId,
    name,
    rechargeId,
    fixReward,
    pickNum: 2,
    pickReward1: choices.slice(0, 2),
    pickReward2: choices.slice(2),
  };
}

/**
 * The reward rows count size and part from 0, hence both + 1: the first goods of the second size
 * get id(21).
 */
export default content(
  withActivities(
    { [SELF_PICK_ACTIVITY]: { name: say('自选礼包', 'Pick Your Gift') } },
    {
      tables: {
        SELFPICKGIFTRESOURCE: [pack(1, say('免费自选', 'Free Choice')), pack(2, paidPack, SELF_PICK_PRODUCT)],
        REWARDRESOURCE: [contents(1), contents(6)].flatMap((parts, i) =>
          parts.map((goods, part) => ({ id: id(10 * (i + 1) + part + 1), rewardDefs: [goods] })),
        ),
      },
      products: { [SELF_PICK_PRODUCT]: { name: paidPack, money: 12, limit: 2 } },
    },
  ),
);
