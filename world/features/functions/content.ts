import { channels, content, say } from '../../content/declare';

export default content({
  values: {
    10709: {}, // function to {"0": date}: after that it does not open any more
    105201: 20, // seconds until the row at the top folds
    103206: 20, // seconds of the gift rabbit's silence, and of its words
    103207: 8,
    50201: [60, 500, 400], // px and ms in which tips near a touch rise and fade
    50202: 200, // their limits in px: top, step, sides
    50203: 60,
    50204: 20,
    10912: 100, // speed of the system marquee in percent
    95654: [1500], // ms that a long line rests
    10294: 30, // health in percent that reddens the screen
    102404: '1_5,4_15', // "task_seconds": idle time until a hand points at the task
    102004: [], // order of the screens that open by themselves
  },
  notices: {
    1000014: [say('尚未开启', 'Not open yet'), channels.nearTouch],
    1000080: say('${0}级开启${1}', '${1} opens at Lv.${0}'),
    1000100: say('活动尚未开始', 'The event has not begun'),
    1036059: say('通过高塔后开启', 'Opens once you have passed the tower'),
    1036201: say('完成首充后开启', 'Opens with your first top-up'),
    1036202: say('继续主线任务即可开启', 'Go on with the main tasks to open this'),
    1036204: say('加入联盟后开启', 'Opens once you are in an alliance'),
    20000201: say('${0}级开启${1}', '${1} opens at Lv.${0}'),
    2003323: say('竞技场达到${0}', 'arena rank ${0}'),
  },
  texts: {
    // What a function or a task still needs
    14268000131: say('${0}级', 'Lv.${0}'),
    14268000132: say('再完成${0}个主线任务', '${0} more main tasks'),
    14268000180: say('开服第${0}天', 'day ${0} of the server'),
    14268000179: say('，', ', '),
    14268000181: say('开启', ' needed'),
    36450043: say(
      "达到${0}级 <font color='${1}'>${2}/${3}</font>",
      "Reach Lv.${0} <font color='${1}'>${2}/${3}</font>",
    ),
    36450052: say('元素等级', 'Element level'),
    36450053: say('元素达到${0}级', 'Element at Lv.${0}'),
    36450054: say('达到${0}级', 'Reach Lv.${0}'),
    36450065: say(
      "渔夫宝箱达到${1}级 <font color='${0}' style='strokeColor:${4}'>${2}/${3}</font>",
      "Fisher's chest at Lv.${1} <font color='${0}' style='strokeColor:${4}'>${2}/${3}</font>",
    ),
    36450081: say(
      "学者宝箱达到${1}级 <font color='${0}' style='strokeColor:${4}'>${2}/${3}</font>",
      "Scholar's chest at Lv.${1} <font color='${0}' style='strokeColor:${4}'>${2}/${3}</font>",
    ),
    36450082: say(
      "铁匠宝箱达到${1}级 <font color='${0}' style='strokeColor:${4}'>${2}/${3}</font>",
      "Smith's chest at Lv.${1} <font color='${0}' style='strokeColor:${4}'>${2}/${3}</font>",
    ),
    36450066: say(
      "雇用${1}名工人 <font color='${0}'>${2}/${3}</font>",
      "Hire ${1} workers <font color='${0}'>${2}/${3}</font>",
    ),
    36450067: say(
      "通过高塔${1} <font color='${0}'>${2}</font>",
      "Pass ${1} of the tower <font color='${0}'>${2}</font>",
    ),
    36450068: say(
      "竞技场获胜${1}次 <font color='${0}'>${2}/${3}</font>",
      "Win ${1} arena fights <font color='${0}'>${2}/${3}</font>",
    ),
    36450069: say(
      "击败个人首领${1} <font color='${0}'>${2}</font>",
      "Beat a personal boss${1} <font color='${0}'>${2}</font>",
    ),
    36450070: say('未完成', 'to do'),
    36450071: say('已完成', 'done'),

    // Main screen
    11820: say('有新货！', 'New goods!'),
    6606016: say('即将开始', 'Begins soon'),
    6606017: say('第一阶段', 'First stage'),
    6606018: say('第二阶段', 'Second stage'),
    6606019: say('最终阶段', 'Last stage'),
    13533: say('体力：${0}', 'Energy: ${0}'),
    13535: say('当前：${0}', 'Now: ${0}'),
    13601: say('排名：${0}', 'Rank: ${0}'),
    13809: say('空闲工人：${0}', 'Idle workers: ${0}'),
    13810: say('第${0}波', 'Wave ${0}'),
    13811: say('剩余：${0}/${1}', 'Kills left: ${0}/${1}'),
    134100005: say('剩余${0}', '${0} left'),
    134100084: say('通关第${0}章 ${1}', 'Pass chapter ${0}, ${1}'),
    141280153: say('挑战次数：${0}', 'Tries: ${0}'),
    141280154: say('挑战券：${0}', 'Tickets: ${0}'),
    141280155: say('未开启', 'Locked'),
    141280156: say('扫荡次数：${0}', 'Sweeps: ${0}'),
    10095: say('暂未开放', 'Not open yet'),
    10654: say('活动尚未开始', 'The event has not begun'),
    13825: say('皮肤', 'Skins'),
    13826: say('头像', 'Pictures'),
    13827: say('称号', 'Titles'),
    1419800001: say('功能尚未开启', 'Not open yet'),
    13406000134: say('对方还没有', 'This player has no '),
    13406000135: say('翅膀', 'Wings'),
  },
});
