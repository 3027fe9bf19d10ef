/*
 * Declares one news setting and four numbered notices, each a Chinese text with its English;
 * 2005516 only joins its two arguments with a colon.
 */
import { content, say } from '../declare';

export default content({
  tables: {
    SYSTEMNEWSRESOURCE: [{ id: 1, levelRange: [1, 999], broadcastCD: 10 }],
  },
  notices: {
    1000001: say('开始延迟发送', 'Sending is delayed now'),
    1000067: say('游戏更新啦，刷新后就能体验新内容', 'The game has something new. Refresh to see it'),
    2005516: say('${0}：${1}', '${0}: ${1}'),
    5008022: say('现在还不太适合你，先看看别的吧', 'Not quite for you yet. Have a look at the others'),
  },
});
