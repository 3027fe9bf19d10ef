/*
 * Declares the guard wheel: a token earned by tasks and packs, a pool of prizes, and a big prize
 * that the player picks. The pool's first entry has no rewards of its own; the self-pick row
 * refers to it by prize number 1 and lists the two guards to choose from. That entry therefore has
 * to stay first in the pool.
 */
import { Turnplate } from 'com/game/guardActivity/constants';
import { coins, diamonds, item, ownIds, say } from '../../content/declare';
import { joinTables, pool, prizeId, usualPacks, usualTasks, withActivities } from '../activities/rows';
import { guardSnack } from '../bag/content';
import { BREAK_STONE, kinds } from '../guard/content';

const { FUNCTION, DRAW_FUNCTION, DRAW_ACTIVITY, GIFT_ACTIVITY, SHOP_ACTIVITY } = Turnplate;
/**
 * Ids made by this belong to the wheel's function: 1 is the token, while 11 and 12 are the two
 * picks, so new ids must avoid these.
 */
const own = ownIds(FUNCTION);
const TOKEN = own(1);

/** The big prize is one of the two best guards. */
const picks = kinds.slice(-2).map(({ id }, i) => ({ id: own(11 + i), rewardDefs: [item(id, 1)] }));

export default withActivities(
  {
    [DRAW_ACTIVITY]: { name: say('守护转盘', 'Guard Wheel'), tasks: usualTasks(item(TOKEN, 3)) },
    [GIFT_ACTIVITY]: { name: say('转盘礼包', 'Wheel Packs'), packs: usualPacks(item(TOKEN, 1)) },
    [SHOP_ACTIVITY]: {
      name: say('转盘商店', 'Wheel Shop'),
      packs: [
        { name: say('一袋转盘币', 'Bag of Tokens'), rewards: [item(TOKEN, 10)], price: [diamonds(100)], limit: 1 },
      ],
    },
  },
  {
    items: {
      [TOKEN]: [say('转盘币', 'Wheel Token'), 'silver', 4, say('转动守护转盘一次。', 'One spin of the wheel.')],
    },
    tables: joinTables(
      pool(DRAW_FUNCTION, { actId: DRAW_ACTIVITY, itemId: TOKEN }, [
        { rewards: [], isSelfPick: 1, weight: 5 },
        { rewards: [item(guardSnack, 20)], weight: 45 },
        { rewards: [coins(1000)], weight: 30 },
        { rewards: [item(BREAK_STONE, 2)], weight: 20 },
      ]),
      {
        REWARDRESOURCE: picks,
        LOTTERYSELFPICKREWARDRESOURCE: [
          {
            id: DRAW_FUNCTION,
            lotteryId: DRAW_FUNCTION,
            lotteryRewardId: prizeId(DRAW_FUNCTION, 1),
            reward: picks.map(({ id }) => id),
            displayRewardId: picks[0].id,
          },
        ],
      },
    ),
  },
);
