import { content, say } from '../../content/declare';

export const RANK_FUNCTION = 39001;

export default content({
  notices: { 1000098: say('已经没有更多排名了', 'There are no further ranks') },
  texts: {
    13504: say('伤害', 'Damage'),
    13815: say('本服排行', 'Server ranking'),
    13816: say('积分', 'Score'),
    13817: say('跨服排行', 'Cross-server ranking'),
    13819: say('成绩', 'Result'),
    13820: say('第${0}关', 'Stage ${0}'),
    13907: say('困难排行', 'Hard ranking'),
    13969: say('排行榜', 'Rankings'),
    134100081: say('普通排行', 'Normal ranking'),
    1415700103: say('积分', 'Points'),
  },
});
