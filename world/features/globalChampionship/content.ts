/*
 * Declares the tables, shop goods, texts and values of a cup with one group and three prizes. The
 * list of prizes feeds both the reward rows and their definitions, and like the group's number and
 * the length of a fight it is exported, so that other code can work with the very figures that the
 * tables hold.
 */
import { CUP_COIN, CUP_FUNCTION, CUP_SHOP } from 'com/game/globalChampionship/constants';
import { content, diamonds, item, ownIds, say } from '../../content/declare';
import { boxTicket } from '../bag/content';

const own = ownIds(CUP_FUNCTION);

/** The only group. */
export const GROUP = 1;
export const FIGHT_MS = 60_000;
/** By rank. */
export const cupPrizes = [3, 2, 1].map((share) => [item(CUP_COIN, 100 * share), diamonds(200 * share)]);

/**
 * The order of cupPrizes is the ranking: index 0 becomes id, rank and rewardId 1, with 300 coins
 * and 600 diamonds, and index 2 becomes rank 3 with 100 and 200.
 */
export default content({
  tables: {
    WORLDCUPGAMEGROUPRESOURCE: [
      { id: GROUP, name: say('第${0}组', 'Group ${0}'), isReplace: 1, isShow: 1, backGround: 1 },
    ],
    WORLDCUPGAMEREWARDRESOURCE: cupPrizes.map((_, i) => ({ id: i + 1, group: GROUP, rank: i + 1, rewardId: i + 1 })),
    WORLDCUPGAMEREWARDEFRESOURCE: cupPrizes.map((rewardDefs, i) => ({ id: i + 1, rewardDefs })),
  },
  items: {
    [CUP_COIN]: [say('争霸币', 'Cup Coins'), 'silver', 5, say('可以在争霸商店使用。', 'The cup shop takes them.')],
  },
  goods: {
    [own(1)]: {
      name: say('一箱锤子券', 'Crate of Tickets'),
      type: CUP_SHOP,
      rewards: [item(boxTicket, 50)],
      price: [item(CUP_COIN, 100)],
    },
  },
  values: {
    11061: { 1: 100 }, // ranges of servers
    203003: GROUP, // the last group with rewards of its own
    203004: FIGHT_MS,
  },
  notices: {
    2003247: say('比赛结束后才能查看排名', 'The ranking shows when all fights are over'),
    2003253: say('还没有可以分享的战报', 'You have no fight to share yet'),
  },
  texts: {
    134100054: say('分组中', 'The draw'),
    134100055: say('备战中', 'Get ready'),
    134100056: say('比赛中', 'Fighting'),
  },
});
