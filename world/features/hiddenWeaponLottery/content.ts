/*
 * Declares a draw paid with a key, with one free draw a day and a pool of four prizes, along with
 * the key itself.
 */
import { coins, content, diamonds, item, ownIds, say } from '../../content/declare';
import { pool } from '../activities/rows';
import { COG } from '../hiddenweapon/content';

export const GADGET_DRAW = 31288;
export const GADGET_KEY = ownIds(GADGET_DRAW)(1);

/**
 * The weights add up to 10, so the fifty diamonds have a share of 1 in 10.
 */
export default content({
  items: {
    [GADGET_KEY]: [say('机关钥匙', 'Gadget Key'), 'key', 4, say('用来召唤机关。', 'Pays for one draw of gadgets.')],
  },
  tables: pool(GADGET_DRAW, { itemId: GADGET_KEY, dailyFreeTimes: 1 }, [
    { rewards: [diamonds(50)], weight: 1 },
    { rewards: [item(COG, 10)], weight: 2 },
    { rewards: [item(COG, 3)], weight: 3 },
    { rewards: [coins(500)], weight: 4 },
  ]),
});
