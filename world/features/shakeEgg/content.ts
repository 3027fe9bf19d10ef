/*
 * Describes a prize draw paid with its own token, together with packs that add four tokens each.
 * The rarer a prize, the lower its weight and total: the weights 1, 2, 3 and 4 add up to 10, so
 * the diamonds hold one part in ten and the coins four.
 */
import { coins, diamonds, item, ownIds, say } from '../../content/declare';
import { pool, usualPacks, withActivities } from '../activities/rows';
import { enhanceStone } from '../bag/content';
import { ticketId } from '../box/rules';

export const [EGG_FUNCTION, EGG_DRAW] = [31257, 31259];
/**
 * Draw, packs and item entry all refer to the token by this id.
 */
const EGG_COIN = ownIds(EGG_FUNCTION)(1);

export default withActivities(
  {
    10240: { name: say('扭蛋', 'Lucky Eggs') },
    10242: { name: say('摇一摇', 'Shake') },
    10243: { name: say('扭蛋礼包', 'Egg Packs'), packs: usualPacks(item(EGG_COIN, 4)) },
  },
  {
    items: {
      [EGG_COIN]: [say('扭蛋币', 'Egg Token'), 'pearl', 4, say('摇一次扭蛋。', 'Shakes out one egg.')],
    },
    tables: pool(EGG_DRAW, { actId: 10242, itemId: EGG_COIN, multiTimes: 5, multiItemNum: 5 }, [
      { rewards: [diamonds(200)], quality: 3, totalNum: 1, weight: 1 },
      { rewards: [item(ticketId, 30)], quality: 2, totalNum: 2, weight: 2 },
      { rewards: [item(enhanceStone, 5)], quality: 1, totalNum: 3, weight: 3 },
      { rewards: [coins(500)], quality: 1, totalNum: 4, weight: 4 },
    ]),
    notices: { 2003106: say('剩余时间：${0}', 'Time left: ${0}') },
  },
);
