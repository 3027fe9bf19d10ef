/*
 * Declares the pagoda events as data: their names, packs and tasks, the prism that pays for a
 * draw, the pass and the prize pool. The parts refer to each other by id. Top-up tasks and packs
 * hand out prisms, draws use them up and give score, and score buys diamonds in the draw's own
 * pack.
 */
import { coins, diamonds, item, ownIds, say, upTo } from '../../content/declare';
import {
  joinTables,
  openBoxes,
  pool,
  prizeId,
  resourceIdOf,
  score,
  sellEquipment,
  topUp,
  usualPacks,
  usualTiers,
  withActivities,
} from '../activities/rows';
import { enhanceStone, heroStone } from '../bag/content';
import { ticketId } from '../box/rules';

export const [PAGODA_FUNCTION, PAGODA_DRAW] = [31300, 31302];
/**
 * Named because they are used as keys below, and the pass also in the rows of its tables.
 */
export const [PASS_ACTIVITY, HIGH_ACTIVITY, RECHARGE_ACTIVITY] = [10323, 10324, 10326];
/**
 * The offsets must stay apart: single ids lie below 10, stages start from 10 and days from 20, so
 * there is room for few stages.
 */
const id = ownIds(PAGODA_FUNCTION);

export const [PRISM, PASS_PRODUCT] = [id(1), id(2)];
const [FREE_REWARD, PAID_REWARD] = [id(3), id(4)];
/**
 * One id serves as both the stage's row and its reward's row, so this list goes into
 * REWARDRESOURCE as it is. Stage 2 gives 20 hero stones and 1 score.
 */
const stages = upTo(3, (stage) => ({ id: id(10 + stage), rewardDefs: [item(heroStone, 10 * stage), score(1)] }));
/**
 * Ties the daily rows and the paid product to the same pass activity.
 */
const passRun = { activityOnlyId: resourceIdOf(PASS_ACTIVITY) };

/**
 * The pool's weights add up to 10, with 2 for the stage prize. That prize has no rewards of its
 * own; the stage rows point to it and name theirs. A top-up task gives as many prisms as its
 * money, so 30 gives 30.
 */
export default withActivities(
  {
    10320: { name: say('彩虹塔', 'Pagoda') },
    10321: { name: say('英雄介绍', 'Meet the Hero') },
    10322: {
      name: say('彩虹塔召唤', 'Rainbow Draw'),
      packs: [{ name: say('兑换钻石', 'Diamonds'), rewards: [diamonds(50)], price: [score(10)], limit: 3 }],
    },
    [PASS_ACTIVITY]: { name: say('彩虹战令', 'Rainbow Pass') },
    [HIGH_ACTIVITY]: {
      name: say('登塔', 'The Climb'),
      tiers: usualTiers(),
      tasks: [
        { ...openBoxes(3, score(5)), numMax: 3 },
        { ...sellEquipment(5, score(5)), numMax: 3 },
      ],
    },
    10325: { name: say('彩虹塔礼包', 'Pagoda Packs'), packs: usualPacks(item(PRISM, 5)) },
    [RECHARGE_ACTIVITY]: {
      name: say('彩虹塔累充', 'Top-up Tasks'),
      tasks: [6, 30, 98].map((money) => topUp(money, item(PRISM, money))),
    },
  },
  {
    items: {
      [PRISM]: [
        say('琉璃', 'Prism'),
        'crystal_purple',
        5,
        say('在彩虹塔召唤一次。', 'Pays for one draw at the pagoda.'),
      ],
    },
    products: { [PASS_PRODUCT]: { name: say('彩虹战令', 'Rainbow Pass'), money: 30 } },
    tables: joinTables(
      pool(PAGODA_DRAW, { actId: 10322, itemId: PRISM }, [
        { rewards: [], isStage: 1, weight: 2 },
        { rewards: [item(ticketId, 10), score(1)], weight: 2 },
        { rewards: [item(enhanceStone, 5), score(1)], weight: 3 },
        { rewards: [coins(500), score(1)], weight: 3 },
      ]),
      {
        LOTTERYSTAGEREWARDRESOURCE: stages.map(({ id }, i) => ({
          id,
          lotteryRewardId: prizeId(PAGODA_DRAW, 1),
          lotteryId: PAGODA_DRAW,
          sort: i + 1,
          reward: id,
        })),
        NEWWUHUNSIGNRESOURCE: upTo(7, (day) => ({
          id: id(20 + day),
          ...passRun,
          day,
          freeRewardId: FREE_REWARD,
          payRewardId: PAID_REWARD,
        })),
        NEWWUHUNSIGNRECHARGERESOURCE: [{ id: 1, ...passRun, rechargeId: PASS_PRODUCT }],
        REWARDRESOURCE: [
          ...stages,
          { id: FREE_REWARD, rewardDefs: [item(PRISM, 1)] },
          { id: PAID_REWARD, rewardDefs: [diamonds(100)] },
        ],
      },
    ),
    values: { 203891: ['1_1_2', '2_3_3'] }, // "stage_first task_last task"
  },
);
