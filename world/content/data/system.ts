/*
 * Supplies rows for the developer console, chat channels, push messages, direct offers and the
 * daily benefit. `command` and `push` fill in the columns that their rows share; the rest is
 * written out in full.
 */
import type { SourceRow, SourceTables } from '../tables';

/** Commands of the developer console that the local world answers. */
const commands: [content: string, title: string, defaultValue?: string][] = [
  ['addItem', '添加道具', '10000 100'],
  ['addexp', '增加经验', '1000'],
  ['level', '设置等级', '10'],
  ['notice', '显示公告', '1'],
  ['open', '开启功能', '31021'],
  ['close', '关闭功能', '31021'],
  ['refresh', '提示刷新'],
  ['fight', '测试战斗'],
];

/**
 * A command asks for input exactly when it has a default value, so `refresh` and `fight` get
 * `isNeedInput` 0. Ids are positions from 1, and a command inserted in the middle renumbers those
 * behind it.
 */
const command = ([content, title, defaultValue]: (typeof commands)[number], index: number): SourceRow<'GMCONFIG'> => ({
  id: index + 1,
  content,
  type: '常用',
  typeShortStr: 'cy',
  title,
  desc: title,
  isNeedInput: defaultValue ? 1 : 0,
  defaultValue,
  isShow: 1,
});

/**
 * The id also gives the sort order and the model name: 4 becomes `local-4`.
 */
const push = (id: number, name: string, text: string): SourceRow<'PUSHNOTIFICATIONRESOURCE'> => ({
  id,
  type: 1,
  typeName: '提醒',
  subSort: id,
  openKey: ['1:5'],
  modelId: `local-${id}`,
  name,
  text,
});

/**
 * The daily benefit refers to reward 1, which stands in REWARDRESOURCE among the items.
 */
export const systemTables: SourceTables = {
  GMCONFIG: commands.map(command),
  CHANNELRESOURCE: [
    { id: 0, name: '系统', messageNum: 50 },
    { id: 1, name: '世界', cd: 10, messageNum: 100 },
    { id: 2, name: '联盟', cd: 2, messageNum: 100 },
    { id: 6, name: '队伍', cd: 2, messageNum: 50 },
  ],
  PUSHNOTIFICATIONRESOURCE: [
    push(1, '锤子券满了', '你的锤子券已经装不下啦'),
    push(4, '宝箱升级完成', '宝箱升级好了，快来试试手气'),
    push(5, '活动开始', '最强英雄开赛了'),
    push(8, '体力恢复', '体力恢复好了，继续冒险吧'),
  ],
  DIRECTBUYRESOURCE: [
    { id: 1, type: 1, eventId: 1, title: '升级礼包', content: '又变强了，奖励一下自己吧', clientCd: 3600 },
    {
      id: 36,
      type: 1,
      eventId: 36,
      values: 1000,
      title: '双倍开箱',
      content: '这么多锤子券，不如开双倍',
      clientCd: 3600,
    },
  ],
  DAILYBENEFITSRESOURCE: [{ id: 1, name: '兔子的礼物', onlineTime: 60, rewardID: 1 }],
};
