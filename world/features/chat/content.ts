import { Channel } from 'com/game/chat/model/codes';
import { content, say } from '../../content/declare';

export const NOT_SENT = 1017002;

export default content({
  tables: {
    CHANNELRESOURCE: [
      { id: Channel.WORLD, name: say('世界', 'World'), cd: 2 },
      { id: Channel.ALLIANCE, name: say('联盟', 'Alliance'), cd: 2 },
      { id: Channel.TEAM, name: say('队伍', 'Team'), cd: 2 },
    ],
    EXPRESSRESOURCE: [
      { id: 1, name: say('[大笑]', '[Big laugh]'), belong: 1, face: '29', width: 72, height: 72, num: 8, rowNum: 1 },
    ],
  },
  values: {
    10332: 10, // seconds between two lines, and after too many
    10333: 180,
    10408: 8, // seconds that a bullet comment flies
    10913: 24, // hours that a mute lasts
    10914: 5, // minutes in which
    10915: 3, // so many equal lines
    10916: 3, // or battle reports are too many
    50410: '1_#7fd0ff,2_#ffb35a', // colours of the fates
  },
  notices: { [NOT_SENT]: say('消息没有发出去', 'Your message was not sent') },
  texts: {
    10816: say('消息不能为空，也不能包含网址或特殊符号', 'Write something, without web addresses or special signs'),
    10820: say('这个表情要在活动中获得', 'This face is won in an event'),
    10821: say('还没有解锁第${0}组表情', 'Group ${0} of the faces is still locked'),
    10822: say('我', 'Me'),
    11532: '${0}',
    40001: say('消息包含不允许的内容', 'The message holds something that is not allowed'),
    6606011: say('分享了一张卡片', 'shared a card'),
    6606012: say('送出了一张卡片', 'gave away a card'),
    134100025: say(applyLink('申请入队'), applyLink('Join')),
    134100031: say('(队伍)', '(Team)'),
    14268000122: say('点这里和大家聊聊', 'Tap to chat with everybody'),
    14268000123: say('(联盟)', '(Allies)'),
    14268000124: say('(世界)', '(All)'),
    14268000125: say('(野外)', '(Field)'),
  },
});

function applyLink(words: string): string {
  return `<span style='color:#7dff6a' href='{"APPLY_TEAM":"\${0}"}'>${words}</span>`;
}
