import { content, ownIds, say } from '../../content/declare';

export const TEAM_FUNCTION = 31236;
const id = ownIds(TEAM_FUNCTION);

export const notice = {
  notFree: id(1),
  full: id(2),
  gone: id(3),
  notLeader: id(4),
  applied: id(5),
  kicked: id(6),
  dissolved: id(7),
  notReady: id(8),
  changed: id(9),
};

export default content({
  notices: {
    [notice.notFree]: say('已在队伍中，或还不能组队', 'Already in a team, or not yet ready for one'),
    [notice.full]: say('队伍已满', 'The team is full'),
    [notice.gone]: say('队伍已不存在', 'That team is gone'),
    [notice.notLeader]: say('只有队长可以这样做', 'Only the leader may do that'),
    [notice.applied]: say('已申请入队', 'You have asked to join'),
    [notice.kicked]: say('你被请出了队伍', 'You were sent out of the team'),
    [notice.dissolved]: say('队伍已解散', 'The team has been dissolved'),
    [notice.notReady]: say('${0}没有准备好，出发已取消', '${0} is not ready, so the start is off'),
    [notice.changed]: say('队伍有变动，出发已取消', 'The team has changed, so the start is off'),
  },
  texts: { 134100022: say('跨服天梯', 'Ladder of All Servers') },
});
