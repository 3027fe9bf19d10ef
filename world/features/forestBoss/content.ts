import { AttackType } from 'com/game/battleVision/constant/codes';
import { Channel } from 'com/game/chat/model/codes';
import { coins, content, item, json, ownIds, type SourceRow, say } from '../../content/declare';
import { boxTicket, enhanceStone } from '../bag/content';
import { monsterRow } from '../battle/content';

export const FIELD_FUNCTION = 31110;
export const FIELD_CHAT_FUNCTION = 31109;
export const SPECIAL_LINE = 9;
export const LINES = [1, 2, SPECIAL_LINE];
export const DAILY_KILLS = 3;
export const RELIVE_PRICE = 20;
/** From and to which full hour the loot is doubled. */
export const DOUBLE_HOURS = [
  [12, 14],
  [19, 21],
];
const id = ownIds(FIELD_FUNCTION);

export const notice = { isDead: 1006206, isBusy: id(1), mostInspired: id(2) };

const bosses = [
  { name: say('林间之王', 'Glade King'), level: 10, type: 1, background: 'glade', x: 425 },
  { name: say('蘑菇之王', 'Toadstool King'), level: 20, type: 1, background: 'glade', x: 725 },
  { name: say('寒霜之王', 'Frost King'), level: 70, type: 1, background: 'frost', x: 1025, fromLevel: 70 },
  { name: say('远古之王', 'Ancient King'), level: 40, type: 2, background: 'frost', x: 425 },
];

export const rooms = bosses.map(({ level, type, background, x, fromLevel = 0 }, i) => ({
  id: i + 1,
  objectId: id(i + 1),
  level,
  type,
  condition: [{ type: 'GTLevel', value: fromLevel }],
  background,
  pos: [x],
  levelShow: say(`${level}级`, `Lv.${level}`),
  bossTalk1: say('想要我的[ff7a2a]宝物[-]？来拿吧！', 'You want my [ff7a2a]treasure?[-] Come and take it!'),
  bossTalk2: say('你今天累了，赢了也拿不到宝物。', 'You are tired today. Even if you win, you will get nothing.'),
  itemShow: [item(boxTicket, level), item(enhanceStone, level / 2), coins(100 * level)],
})) satisfies SourceRow<'FORESTBOSSRESOURCE'>[];

export type RoomRow = (typeof rooms)[number];

export default content({
  tables: {
    FORESTBOSSRESOURCE: rooms,
    OBJECTRESOURCE: bosses.map(({ name }, i) =>
      monsterRow(id(i + 1), name, 'slime_king', AttackType.NEAR, [10000, 10000, 10000, 10000]),
    ),
    CHANNELRESOURCE: [{ id: Channel.FIELD, name: say('野外', 'Field'), cd: 2 }],
  },
  values: {
    104802: DAILY_KILLS,
    104804: RELIVE_PRICE,
    104823: json(DOUBLE_HOURS.map(([from, to]) => `0 0 ${from}|0 0 ${to}`)),
    104834: SPECIAL_LINE,
    104835: say('秘境', 'Secret'),
    // Between which places a player appears: on ordinary lines, and on the special one.
    104822: 100,
    104829: 200,
    104836: 150,
    104837: 250,
  },
  notices: {
    [notice.isDead]: say('首领还没有复活', 'The boss is not back yet'),
    [notice.isBusy]: say('现在不能挑战', 'You cannot challenge him now'),
    [notice.mostInspired]: say('鼓舞已达上限', 'You are as inspired as can be'),
    1006273: say('返回野外', 'Back to the field'),
    1006280: say('野外首领还在休息', 'The field boss is still asleep'),
    1006281: say('你被请出了野外', 'You have been sent off the field'),
  },
  texts: {
    13803: say('还不能进入：${0}', 'Not yet: ${0}'),
    13804: say('无法进入该分线', 'That line cannot be entered'),
    14268000114: say('挑战', 'Challenge'),
  },
  words: { 归属: '★' },
});
