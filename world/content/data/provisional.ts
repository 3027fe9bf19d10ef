import { content, say } from '../declare';

/** What code already reads of features that bring no content yet. A feature's own row or value takes its place. */
export default content({
  values: {
    // Share of a hit that a fighter can heal back, in 1/10000. The loop party reads the same value as a list.
    102801: 5000,
  },
  notices: {
    1002803: say('对方还没有精英碎片', 'This player has no elite piece yet'),
    1003504: say('对方还没有符文', 'This player has no rune yet'),
    1005329: say('今天的鱼儿特别活跃，要来比一比吗？', 'The fish are lively today. Shall we see who is better?'),
    1006273: say('前往首领', 'To the boss'),
    2001003: say('现在没有问卷', 'There is no survey now'),
    2003323: say('竞技场达到${0}', 'arena rank ${0}'),
  },
});
