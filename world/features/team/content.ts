import { content, ownIds, say } from '../../content/declare';

export const TEAM_FUNCTION = 31236;
const id = ownIds(TEAM_FUNCTION);

export const notice = { notFree: id(1), full: id(2), gone: id(3), notLeader: id(4), applied: id(5) };

export default content({
  notices: {
    [notice.notFree]: say('已在队伍中，或还不能组队', 'Already in a team, or not yet ready for one'),
    [notice.full]: say('队伍已满', 'The team is full'),
    [notice.gone]: say('队伍已不存在', 'That team is gone'),
    [notice.notLeader]: say('只有队长可以这样做', 'Only the leader may do that'),
    [notice.applied]: say('已申请入队', 'You have asked to join'),
  },
  texts: { 134100022: say('跨服天梯', 'Ladder of All Servers') },
});
