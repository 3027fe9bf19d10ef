import { content, item, ownIds, say, upTo } from '../../content/declare';
import { boxTicket, hourglass } from '../bag/content';

export const ALLIANCE_FUNCTION = 30010;
export const ALLIANCE_COIN = 10;
export const COOL_DOWN_MINUTES = 101427;
const SHOP_TAB = 4;
const id = ownIds(ALLIANCE_FUNCTION);

export const refusals = {
  noAlliance: 1000115,
  noRight: id(1),
  noName: id(2),
  nameTaken: id(3),
  closed: id(4),
  tooSoon: id(5),
};
export const KICKED = id(6);
/** Heads the letter to a member who was away. */
export const KICKED_TITLE = id(7);

export default content({
  goods: {
    [id(11)]: {
      name: say('每日福利', 'Daily Treat'),
      type: SHOP_TAB,
      rewards: [item(boxTicket, 5)],
      limit: 1,
      isDaily: true,
    },
    [id(12)]: {
      name: say('沙漏', 'Hourglass'),
      type: SHOP_TAB,
      rewards: [item(hourglass, 1)],
      price: [item(ALLIANCE_COIN, 50)],
    },
  },
  tables: {
    ASURAMBASISRESOURCE: upTo(3, (level) => ({
      id: level,
      member: 10 * level + 10,
      admin: 2,
      elite: 4,
      asuramExp: 100 * level,
    })),
  },
  values: {
    [COOL_DOWN_MINUTES]: [0, 1], // until one may join again: after leaving once, and after leaving more often
  },
  notices: {
    [refusals.noAlliance]: say('先加入一个联盟吧', 'Join an alliance first'),
    [refusals.noRight]: say('你的职位不能这样做', 'Your post does not allow that'),
    [refusals.noName]: say('请给联盟起个名字', 'Give your alliance a name'),
    [refusals.nameTaken]: say('这个名字已经有人用了', 'That name is taken'),
    [refusals.closed]: say('联盟已满，或等级不够', 'The alliance is full, or asks for a higher level'),
    [refusals.tooSoon]: say('刚退出联盟，请稍后再加入', 'It is too soon after leaving an alliance'),
    [KICKED]: say('你被请离了${0}', 'You were sent out of ${0}'),
    [KICKED_TITLE]: say('联盟', 'Alliance'),
    1001157: say('联盟升到了${0}级！', 'Your alliance has reached level ${0}!'),
  },
  texts: {
    13500: say('只有盟主和副盟主可以这样做', 'Only the leader and the deputies may do that'),
  },
});
