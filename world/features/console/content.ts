import { content, type SourceRow, say } from '../../content/declare';

/** Commands of the developer console that the local world answers. */
const commands: [content: string, title: string, defaultValue?: string][] = [
  ['help', say('命令列表', 'List the commands')],
  ['everything', say('全部开启', 'Get everything')],
  ['time', say('时间快进', 'Move the clock'), '+3h'],
  ['addItem', say('添加道具', 'Add items'), '10000 100'],
  ['addexp', say('增加经验', 'Add experience'), '1000'],
  ['level', say('设置等级', 'Set level'), '10'],
  ['notice', say('显示公告', 'Show a notice'), '1'],
  ['open', say('开启功能', 'Open a function'), '31021'],
  ['close', say('关闭功能', 'Close a function'), '31021'],
  ['refresh', say('提示刷新', 'Ask to refresh')],
  ['fight', say('测试战斗', 'Test fight')],
];

const command = ([content, title, defaultValue]: (typeof commands)[number], index: number): SourceRow<'GMCONFIG'> => ({
  id: index + 1,
  content,
  type: say('常用', 'Common'),
  typeShortStr: 'cy',
  title,
  desc: title,
  isNeedInput: defaultValue ? 1 : 0,
  defaultValue,
  isShow: 1,
});

export default content({
  tables: {
    GMCONFIG: commands.map(command),
  },
  notices: {
    990100: say('现在还不能这样做', 'That cannot be done now'),
    990101: '${0}', // what a command answers
    // One for each channel, for a look at them.
    990001: [say('漂浮提示：${0}你好！', 'Floating notice: hello ${0}!'), 1],
    990002: [say('服务器公告：${0}你好！', 'Server notice: hello ${0}!'), 2],
    990003: [say('系统跑马灯和聊天：${0}你好！', 'System marquee and chat: hello ${0}!'), 3],
    990004: [say('联盟聊天：${0}你好！', 'Alliance chat: hello ${0}!'), 4],
    990005: [
      say(
        '[ffcf5a]彩虹公告[-]：恭喜${player}获得${item}，共${num}件！',
        '[ffcf5a]Rainbow notice[-]: ${player} has found ${item}, ${num} in all!',
      ),
      5,
    ],
    990006: [say('铃铛公告：${0}你好！', 'Bell notice: hello ${0}!'), 6],
    990007: [say('当前频道聊天：${0}你好！', 'Chat on this channel: hello ${0}!'), 7],
    990008: [say('系统跑马灯：${0}你好！', 'System marquee: hello ${0}!'), 8],
    990009: [say('系统聊天：${0}你好！', 'System chat: hello ${0}!'), 9],
    990010: [say('战斗提示：${0}你好！', 'Battle notice: hello ${0}!'), 10],
    990011: [say('战斗记录：${0}你好！', 'Battle log: hello ${0}!'), 11],
    990012: [say('探索提示：${0}你好！', 'Explorer notice: hello ${0}!'), 12],
    990013: [say('触摸处的提示：${0}你好！', 'Notice where you touch: hello ${0}!'), 13],
    990015: [say('复制提示：${0}你好！', 'Copy notice: hello ${0}!'), 15],
    990018: [say('世界聊天：${0}你好！', 'World chat: hello ${0}!'), 18],
  },
});
