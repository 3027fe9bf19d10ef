/*
 * Supplies the rows for four push reminders and a set of short notices and interface texts, in
 * Chinese and English. The only logic is in push, which fills in what the reminders have in
 * common.
 */
import { content, type SourceRow, say } from '../../content/declare';

/**
 * The id is used three times, as key, as sort order and in the model name: reminder 4 gets subSort
 * 4 and modelId 'local-4'. Changing an id therefore changes its place in the order too.
 */
const push = (id: number, name: string, text: string): SourceRow<'PUSHNOTIFICATIONRESOURCE'> => ({
  id,
  type: 1,
  typeName: say('提醒', 'Reminders'),
  subSort: id,
  openKey: ['1:5'],
  modelId: `local-${id}`,
  name,
  text,
});

/**
 * The ${0} marks stand in plain quotes, so they are not filled in here but stay in the text as
 * placeholders; both languages need the same numbers. The spaces in 'from ' and ' off' are part of
 * the text.
 */
export default content({
  tables: {
    PUSHNOTIFICATIONRESOURCE: [
      push(
        1,
        say('锤子券满了', 'Tickets full'),
        say('你的锤子券已经装不下啦', 'You have no room for more hammer tickets'),
      ),
      push(
        4,
        say('宝箱升级完成', 'Chest levelled up'),
        say('宝箱升级好了，快来试试手气', 'Your chest has a new level. Come and try your luck'),
      ),
      push(5, say('活动开始', 'Event begins'), say('最强英雄开赛了', 'The contest for the best hero begins')),
      push(
        8,
        say('体力恢复', 'Energy restored'),
        say('体力恢复好了，继续冒险吧', 'You are full of energy. On with the adventure'),
      ),
    ],
  },
  notices: {
    2001103: say('设置已保存', 'Saved'),
    2001003: say('现在没有问卷', 'There is no survey now'),
  },
  texts: {
    13375: say('官方', 'Official'),
    13376: say('台港澳', 'Taiwan, Hong Kong, Macao'),
    13377: say('国际', 'Global'),
    141280066: say('用户协议', 'User agreement'),
    141280067: say('隐私政策', 'Privacy policy'),
    141280085: say('适龄提示', 'Ages'),
    13586: say('请在客户端里打开问卷', 'Please open the questionnaire in the app'),
    13821: say('切换区服', 'Change server'),
    1426800062: say('${0}服', 'Server ${0}'),
    14268000129: say('兑换成功，奖励已送达', 'The code worked, your gift is here'),
    14268000130: say('兑换码无效', 'This code does not work'),
    12372: say('已复制', 'Copied'),
    12699: say('复制失败', 'Could not copy'),
    13174: say('来自', 'from '),
    11178: say('全部', 'All'),
    12693: say('最近使用', 'Recent'),
    13877: say('关闭', ' off'),
    11418: say('图集${0}：${1}张，最近一张${2}', 'Atlas ${0}: ${1} pictures, last ${2}'),
    11419: say('图集${0}：空', 'Atlas ${0}: empty'),
  },
});
