/*
 * Lists the functions of the game with their buttons and the conditions that open them, and turns
 * the list into table rows. An entry has its id, a name and only those fields that differ from the
 * usual; a helper fills in the rest. Functions still to come are written as bare names and all get
 * the condition that is out of reach. Two small tables, for the order of buttons and for the
 * hammers, complete the set.
 */
import type { SourceRow, SourceTables } from '../tables';

/**
 * Serves for the few fields written beside a name as well as for the finished row. The written
 * fields are spread in last and win over the defaults, so the type 0 of function 10000 stays 0,
 * and pay 0 of function 1001 replaces the usual 1.
 */
type Row = SourceRow<'BUTTONSORTRESOURCE'>;

/** Menu areas of the main screen. */
const right = 1;
/**
 * The order of buttons counts within an area, so left and right both start at 1.
 */
const left = 2;
/**
 * Buttons here run from order 1 to 7, and a new one at the end takes the next number.
 */
const top = 4;

/** No player gets there: for functions that nobody has built yet. */
const notYet = ['1:999'];

/**
 * All functions that code asks for. One without a row would count as open. The type, which opens the screen, is the id
 * without its 30000 unless the row names another.
 */
const functions: Record<number, [name: string, row?: Row]> = {
  // The main screen
  10000: ['开宝箱', { type: 0 }],
  31107: ['散步'],
  31106: ['热闹的街道'],
  30036: ['邮件', { type: 31 }],
  30042: ['世界聊天'],
  30041: ['联盟聊天', { openKey: ['1:8'] }],
  31109: ['野外聊天', { openKey: notYet }],
  31236: ['队伍聊天', { openKey: notYet }],
  30101: ['更换英雄', { type: 1024 }],
  31210: ['跨服天梯'],
  30010: ['联盟', { type: 14, posType: left, order: 1, openKey: ['1:8'], show: 1 }],
  30012: ['征途', { type: 9, posType: left, order: 2, openKey: ['1:3'], show: 1 }],
  30011: ['更多', { type: 10, posType: right, order: 1, twoButton: [1016, 31001, 30070, 30081] }],
  30015: [
    '挑战',
    {
      type: 27,
      posType: right,
      order: 2,
      twoButton: [31278, 31295, 30029, 31021],
      redPoint: 7,
      openKey: ['2:3'],
      show: 1,
    },
  ],

  // Lists of the menu buttons
  1001: ['充值', { type: 28, pay: 0 }],
  1016: ['商店', { type: 29 }],
  31001: ['装扮', { openKey: ['1:4'] }],
  30070: ['福地', { type: 62, openKey: notYet }],
  30081: ['元素', { type: 73, openKey: notYet }],
  31278: ['限时赛塔', { openKey: ['1:5'] }],
  31295: ['名人堂', { openKey: ['1:6'] }],
  30029: ['个人首领', { type: 11, openKey: notYet }],
  31021: ['竞技场'],
  30033: ['联盟首领', { type: 16, openKey: notYet }],
  30045: ['每日副本', { type: 13, openKey: notYet }],
  30046: ['试炼塔', { type: 38, openKey: notYet }],

  // The row at the top
  31225: ['周末礼包', { posType: top, order: 1, clickRecord: 1, isShowTime: 1 }],
  31223: ['围猎战令', { posType: top, order: 2, clickRecord: 1 }],
  31201: ['相聚有礼', { posType: top, order: 3, clickRecord: 1 }],
  31212: ['充值返利', { posType: top, order: 4, clickRecord: 1, pay: 0 }],
  31280: ['限时特卖', { posType: top, order: 5, clickRecord: 1 }],
  31281: ['周末福利', { posType: top, order: 6, clickRecord: 1 }],
  31214: ['魔法学院', { posType: top, order: 7, clickRecord: 1, isRetract: 1 }],

  // Equipment and its neighbours
  30003: ['强化'],
  30004: ['附加'],
  31274: ['觉醒', { openKey: ['1:10'] }],
  30032: ['守护', { type: 6, openKey: notYet }],
  30068: ['精英怪物', { type: 57, openKey: notYet }],
  30027: ['翅膀', { type: 4, openKey: notYet }],
  30064: ['符文', { type: 8, openKey: notYet }],
  30077: ['天赋', { type: 69, openKey: notYet }],
  31263: ['坐骑', { openKey: notYet }],
  30047: ['骑行', { type: 50, openKey: notYet }],
  31289: ['机关', { openKey: notYet }],
  31307: ['战甲', { openKey: notYet }],

  // Still to come
  ...Object.fromEntries(
    Object.entries({
      10058: '每日礼包',
      30001: '看视频',
      30002: '幸运转盘',
      30005: '藏宝图',
      30006: '召唤守护',
      30021: '新手礼包',
      30022: '充值好礼',
      30028: '神器',
      30030: '段位赛',
      30034: '问卷',
      30037: '月卡',
      30038: '成长基金',
      30039: '开服庆典',
      30043: '宝箱基金',
      30044: '限时礼包',
      30050: '终身卡',
      30054: '特殊觉醒',
      30055: '神器图鉴',
      30067: '功能预告',
      30069: '精英召唤',
      30075: '战令',
      30078: '天赋召唤',
      30084: '视频奖励',
      30085: '天赋演化',
      30087: '黄金锤',
      30088: '每日惊喜',
      30089: '水晶锤',
      30103: '聚宝盆',
      30111: '兽潮',
      30115: '龙骨',
      31002: '公告板',
      31007: '联盟围猎',
      31011: '皮肤',
      31012: '头像',
      31013: '称号',
      31101: '最强英雄',
      31108: '签到战令',
      31110: '野外首领',
      31111: '英雄真形',
      31209: '天梯赛季',
      31211: '九宫试炼',
      31226: '冰原挑战',
      31283: '冰原营地',
      31227: '守护转盘',
      31240: '五日战令',
      31242: '五日任务',
      31245: '礼包任务',
      31246: '五日礼包',
      31247: '拼图游戏',
      31253: '高光时刻',
      31270: '世界争霸',
      31271: '守护预告',
      31272: '联盟争霸',
      31273: '联盟动员',
      31275: '英雄核心',
      31277: '守护天赋',
      31287: '关注有礼',
      31288: '机关召唤',
      31291: '学院战争',
      31294: '巅峰赛',
      31296: '龙骨宝藏',
      31300: '彩虹塔',
      31301: '英雄介绍',
      31302: '彩虹塔召唤',
      31308: '侧边栏奖励',
      31318: '特权卡',
    }).map(([id, name]) => [id, [name, { openKey: notYet }]]),
  ),
};

/** What other tables ask of a row, and the parts of a free function that is shown everywhere. */
const row = ([id, [name, more]]: [string, [string, Row?]]): Row => ({
  id: Number(id),
  name,
  type: Number(id) > 30000 ? Number(id) - 30000 : Number(id),
  pay: 1,
  auditingShow: 1,
  ...more,
});

/**
 * Ids are whole-number keys, so Object.entries gives the rows by rising id, however the list is
 * written: 1001 and 1016 come before 10000. Of a key given twice only the later entry remains. The
 * functions still to come are spread in last, so an id that gets an entry of its own must leave
 * that part, or it stays closed. With no type given, 31107 gets 1107, while 10058 is not above
 * 30000 and keeps its number. The button order takes id and order from the place in its list, so a
 * name put in between shifts those after it.
 */
export const functionTables: SourceTables = {
  BUTTONSORTRESOURCE: Object.entries(functions).map(row),
  BUTTONORDERRESOURCE: ['B_MENU', 'B_TEAM', 'B_TEAM_APPLY', 'B_TEAM_INVITE', 'B_SPRING_PACKET'].map((name, i) => ({
    id: i + 1,
    name,
    order: i + 1,
  })),
  GOLDENHAMMERRESOURCE: [30087, 30089].map((id) => ({
    id,
    conditionType: 'OPEN_BOX',
    conditionValue: [10, 20],
    attrsValue: [500, 1000],
  })),
};
