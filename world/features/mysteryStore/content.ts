/*
 * Fills one shop tab with five bargains, each a single reward at a single price with a limit of 2,
 * and ties a picture to the shop's function. The server finds the goods by their tab type and puts
 * a few of them on offer.
 */
import type { Definition } from 'com/utils/TableWordIndex';
import { coins, content, diamonds, item, ownIds, say } from '../../content/declare';
import { awakenStone, boxTicket, enhanceStone, extraStone, hourglass } from '../bag/content';

export const MYSTERY_FUNCTION = 31105;
/**
 * The server draws three different goods of this type, so the tab needs at least three.
 */
export const MYSTERY_TAB = 5;
/**
 * The picture and the first bargain both use id(1), one as a table row and one as a key of the
 * goods.
 */
const id = ownIds(MYSTERY_FUNCTION);

const bargain = (name: string, reward: Definition, price: Definition) => {
  return { name, type: MYSTERY_TAB, rewards: [reward], price: [price], limit: 2 };
};

export default content({
  // The first visit begins with a picture of the opening story: friends come from everywhere, a merchant among them.
  tables: { COMICRESOURCE: [{ id: id(1), buttonId: MYSTERY_FUNCTION, resPath: 'img/zcomicview8.png' }] },
  goods: {
    [id(1)]: bargain(say('特价锤子券', 'Bargain Tickets'), item(boxTicket, 20), diamonds(25)),
    [id(2)]: bargain(say('特价沙漏', 'Bargain Hourglasses'), item(hourglass, 5), diamonds(30)),
    [id(3)]: bargain(say('特价强化石', 'Bargain Enhancing Stones'), item(enhanceStone, 10), coins(500)),
    [id(4)]: bargain(say('特价附加石', 'Bargain Power Stones'), item(extraStone, 5), diamonds(40)),
    [id(5)]: bargain(say('特价觉醒石', 'Bargain Awaken Stone'), item(awakenStone, 1), diamonds(60)),
  },
});
