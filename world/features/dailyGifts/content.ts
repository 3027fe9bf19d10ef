/*
 * Declares the daily packs in two chains: a free pack by itself, and a pack for 30 diamonds that
 * can be bought twice before the one sold for money has its turn.
 */
import { coins, content, item, ownIds, say } from '../../content/declare';
import { boxTicket } from '../bag/content';

export const DAILY_GIFTS_FUNCTION = 10058;

/**
 * Links the large pack to its product: the server finds the pack by this id when the product is
 * sold.
 */
const PRODUCT = ownIds(DAILY_GIFTS_FUNCTION)(1);
const largePack = say('每日大礼包', 'Large Daily Pack');

export default content({
  tables: {
    // biome-ignore format: a table
    DAILYGIFTSRESOURCE: [
      { id: 1, type: 1, typeIndex: 1, index: 1, isEnd: 1, maxNum: 1, name: say('免费礼包', 'Free Pack'), reward: [coins(500)] },
      { id: 2, type: 2, typeIndex: 2, index: 1, maxNum: 2, gold: 30, name: say('每日小礼包', 'Small Daily Pack'), reward: [item(boxTicket, 20)] },
      { id: 3, type: 2, typeIndex: 2, index: 2, isEnd: 1, maxNum: 1, rechargeId: PRODUCT, name: largePack, reward: [item(boxTicket, 80)] },
    ],
  },
  notices: { 1000005: say('金币不足', 'Not enough coins') },
  products: { [PRODUCT]: { name: largePack, money: 6, isDaily: true } },
});
