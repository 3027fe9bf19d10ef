/*
 * Declares what the mall sells: goods priced in diamonds and packs paid for with money. A goods
 * row carries its rewards, limits and conditions, which the mall's server checks at the sale.
 * Packs of tokens are split in two, a goods row with the rewards and a product with the price,
 * joined by `rechargeId`. The bag of coins also has rows of its own that choose the reward by box
 * level.
 */
import { coins, content, diamonds, item, ownIds, say } from '../../content/declare';
import { awakenStone, boxTicket, hourglass, tokenCoin } from '../bag/content';
import { TOKEN_PACK } from '../recharge/content';

export const MALL_FUNCTION = 1016;
const id = ownIds(MALL_FUNCTION);
export const GOODS_TAB = 1;
const [DIAMOND_TAB, TOKEN_TAB] = [3, 19];
/**
 * Joins the bag of coins to its COINMALLRESOURCE rows. Box level 1 takes the reward under
 * `goods.coins`, levels 2 to 99 the 3000 coins under `id(5)`.
 */
const COIN_PURSE = 1;

/**
 * Number 5 is taken as well, by the reward of the larger bag of coins, so further goods need
 * another one.
 */
export const goods = { tickets: id(1), hourglass: id(2), awakenStone: id(3), coins: id(4) };
export const packs = { small: id(11), middle: id(12), large: id(13), tokens: id(21) };

/**
 * Ten diamonds for each unit of money: 6 gives 60 and 98 gives 980. Each pack can be bought 99
 * times a day.
 */
const diamondPack = (name: string, money: number) => {
  return { name, type: DIAMOND_TAB, money, rewards: [diamonds(money * 10)], limit: 99, isDaily: true };
};
/**
 * Kept apart because two entries use it: the goods row takes only the name, the product takes the
 * money and the limit too.
 */
const tokenPack = { name: say('一袋点券', 'Bag of Tokens'), money: 30, limit: 99, isDaily: true };

export default content({
  goods: {
    [goods.tickets]: {
      name: say('一叠锤子券', 'Stack of Tickets'),
      type: GOODS_TAB,
      rewards: [item(boxTicket, 10)],
      price: [diamonds(20)],
    },
    [goods.hourglass]: {
      name: say('沙漏', 'Hourglass'),
      type: GOODS_TAB,
      rewards: [item(hourglass, 1)],
      price: [diamonds(10)],
      limit: 3,
      isDaily: true,
    },
    [goods.awakenStone]: {
      name: say('觉醒石', 'Awaken Stone'),
      type: GOODS_TAB,
      rewards: [item(awakenStone, 1)],
      price: [diamonds(100)],
      conditions: [
        { type: 'OPEN_SERVER', value: 2 },
        { type: 'GTLevel', value: 20 },
      ],
    },
    [goods.coins]: {
      name: say('一袋金币', 'Bag of Coins'),
      type: GOODS_TAB,
      rewards: [coins(1000)],
      price: [diamonds(50)],
      coinMallId: COIN_PURSE,
    },
    [packs.small]: diamondPack(say('一把钻石', 'Handful of Diamonds'), 6),
    [packs.middle]: diamondPack(say('一袋钻石', 'Bag of Diamonds'), 30),
    [packs.large]: diamondPack(say('一箱钻石', 'Chest of Diamonds'), 98),
    [packs.tokens]: { name: tokenPack.name, type: TOKEN_TAB, rewards: [item(tokenCoin, 30)], rechargeId: packs.tokens },
  },
  products: {
    [packs.tokens]: { ...tokenPack, more: { type: TOKEN_PACK, cashCoin: '1:30|2:30' } },
  },
  tables: {
    COINMALLRESOURCE: [
      { id: 1, coinMallId: COIN_PURSE, boxLevel: [1], rewardId: goods.coins },
      { id: 2, coinMallId: COIN_PURSE, boxLevel: [2, 99], rewardId: id(5) },
    ],
    REWARDRESOURCE: [{ id: id(5), rewardDefs: [coins(3000)] }],
  },
  values: {
    5002: [`${packs.tokens}_0`], // the money to be paid before a pack of tokens is offered overseas
  },
  notices: {
    1000804: say('开服第${0}天可购买', 'On sale from day ${0} of the server'),
    1000806: say('达到${0}可购买', 'Reach ${0} to buy this'),
  },
  texts: {
    14268000117: say('矿脉${0}级可购买', 'Needs mine level ${0}'),
    14268000118: say('${0}级可购买', 'Needs level ${0}'),
  },
});
