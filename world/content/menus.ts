import { content, say, type SourceRow } from './declare';

type Row = SourceRow<'BUTTONSORTRESOURCE'>;

/** Menu areas of the main screen. */
const right = 1;
const left = 2;
const top = 4;

/** No player gets there: for functions that nobody has built yet. */
const notYet = ['1:999'];

/**
 * All functions that code asks for. One without a row would count as open. The type, which opens the screen, is the id
 * without its 30000 unless the row names another.
 */
const functions: Record<number, [name: string, row?: Row]> = {
  // The main screen
  10000: [say('开宝箱', 'Open Chests'), { type: 0 }],
  31107: [say('散步', 'A Walk')],
  31106: [say('热闹的街道', 'Busy Streets')],
  30036: [say('邮件', 'Mail'), { type: 31 }],
  30042: [say('世界聊天', 'World Chat')],
  30041: [say('联盟聊天', 'Alliance Chat'), { openKey: ['1:8'] }],
  31109: [say('野外聊天', 'Field Chat'), { openKey: notYet }],
  31236: [say('队伍聊天', 'Team Chat'), { openKey: notYet }],
  30101: [say('更换英雄', 'Change Hero'), { type: 1024 }],
  31210: [say('跨服天梯', 'Server Ladder')],
  30010: [say('联盟', 'Alliance'), { type: 14, posType: left, order: 1, openKey: ['1:8'], show: 1 }],
  30012: [say('征途', 'The Long Road'), { type: 9, posType: left, order: 2, openKey: ['1:3'], show: 1 }],
  30011: [say('更多', 'More'), { type: 10, posType: right, order: 1, twoButton: [1016, 31001, 30070, 30081] }],
  30015: [
    say('挑战', 'Contests'),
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
  1001: [say('充值', 'Top Up'), { type: 28, pay: 0 }],
  1016: [say('商店', 'Shop'), { type: 29 }],
  31001: [say('装扮', 'Wardrobe'), { openKey: ['1:4'] }],
  30070: [say('福地', 'Blessed Land'), { type: 62, openKey: notYet }],
  30081: [say('元素', 'Elements'), { type: 73, openKey: notYet }],
  31278: [say('限时赛塔', 'Tower Race'), { openKey: ['1:5'] }],
  31295: [say('名人堂', 'Hall of Fame'), { openKey: ['1:6'] }],
  30029: [say('个人首领', 'Personal Boss'), { type: 11, openKey: notYet }],
  31021: [say('竞技场', 'Arena')],
  30033: [say('联盟首领', 'Alliance Boss'), { type: 16, openKey: notYet }],
  30045: [say('每日副本', 'Daily Dungeons'), { type: 13, openKey: notYet }],
  30046: [say('试炼塔', 'Trial Tower'), { type: 38, openKey: notYet }],

  // The row at the top
  31225: [say('周末礼包', 'Weekend Gifts'), { posType: top, order: 1, clickRecord: 1, isShowTime: 1 }],
  31223: [say('围猎战令', 'Hunting Pass'), { posType: top, order: 2, clickRecord: 1 }],
  31201: [say('相聚有礼', 'Together'), { posType: top, order: 3, clickRecord: 1 }],
  31212: [say('充值返利', 'Top-up Bonus'), { posType: top, order: 4, clickRecord: 1, pay: 0 }],
  31280: [say('限时特卖', 'Flash Sale'), { posType: top, order: 5, clickRecord: 1 }],
  31281: [say('周末福利', 'Weekend Treats'), { posType: top, order: 6, clickRecord: 1 }],
  31214: [say('魔法学院', 'Magic College'), { posType: top, order: 7, clickRecord: 1, isRetract: 1 }],

  // Equipment and its neighbours
  30003: [say('强化', 'Enhance')],
  30004: [say('附加', 'Extra Power')],
  31274: [say('觉醒', 'Awaken'), { openKey: ['1:10'] }],
  30032: [say('守护', 'Guard'), { type: 6, openKey: notYet }],
  30068: [say('精英怪物', 'Elite Monsters'), { type: 57, openKey: notYet }],
  30027: [say('翅膀', 'Wings'), { type: 4, openKey: notYet }],
  30064: [say('符文', 'Rune'), { type: 8, openKey: notYet }],
  30077: [say('天赋', 'Talents'), { type: 69, openKey: notYet }],
  31263: [say('坐骑', 'Mount'), { openKey: notYet }],
  30047: [say('骑行', 'Riding'), { type: 50, openKey: notYet }],
  31289: [say('机关', 'Gadget'), { openKey: notYet }],
  31307: [say('战甲', 'Armour'), { openKey: notYet }],

  // Still to come
  ...Object.fromEntries(
    Object.entries({
      10058: say('每日礼包', 'Daily Gifts'),
      30001: say('看视频', 'Watch a Video'),
      30002: say('幸运转盘', 'Lucky Wheel'),
      30005: say('藏宝图', 'Treasure Map'),
      30006: say('召唤守护', 'Call Guardians'),
      30021: say('新手礼包', 'Beginner Gifts'),
      30022: say('充值好礼', 'Top-up Gifts'),
      30028: say('神器', 'Relics'),
      30030: say('段位赛', 'Ranked Arena'),
      30034: say('问卷', 'Survey'),
      30037: say('月卡', 'Month Card'),
      30038: say('成长基金', 'Growth Fund'),
      30039: say('开服庆典', 'Opening Party'),
      30043: say('宝箱基金', 'Chest Fund'),
      30044: say('限时礼包', 'Flash Gifts'),
      30050: say('终身卡', 'Lifelong Card'),
      30054: say('特殊觉醒', 'Special Awakening'),
      30055: say('神器图鉴', 'Relic Book'),
      30067: say('功能预告', 'Coming Up'),
      30069: say('精英召唤', 'Call Elites'),
      30075: say('战令', 'Battle Pass'),
      30078: say('天赋召唤', 'Draw Talents'),
      30084: say('视频奖励', 'Video Rewards'),
      30085: say('天赋演化', 'Talent Growth'),
      30087: say('黄金锤', 'Golden Hammer'),
      30088: say('每日惊喜', 'Daily Surprise'),
      30089: say('水晶锤', 'Crystal Hammer'),
      30103: say('聚宝盆', 'Treasure Bowl'),
      30111: say('兽潮', 'Beast Tide'),
      30115: say('龙骨', 'Dragon Bones'),
      31002: say('公告板', 'Notice Board'),
      31007: say('联盟围猎', 'Alliance Hunt'),
      31011: say('皮肤', 'Skins'),
      31012: say('头像', 'Pictures'),
      31013: say('称号', 'Titles'),
      31101: say('最强英雄', 'Best Hero'),
      31108: say('签到战令', 'Sign-in Pass'),
      31110: say('野外首领', 'Field Boss'),
      31111: say('英雄真形', 'True Form'),
      31209: say('天梯赛季', 'Ladder Season'),
      31211: say('九宫试炼', 'Nine Trials'),
      31226: say('冰原挑战', 'Ice Challenge'),
      31283: say('冰原营地', 'Ice Camp'),
      31227: say('守护转盘', 'Guardian Wheel'),
      31240: say('五日战令', 'Five-day Pass'),
      31242: say('五日任务', 'Five-day Tasks'),
      31245: say('礼包任务', 'Gift Tasks'),
      31246: say('五日礼包', 'Five-day Gifts'),
      31247: say('拼图游戏', 'Puzzle'),
      31253: say('高光时刻', 'Big Moments'),
      31270: say('世界争霸', 'World Championship'),
      31271: say('守护预告', 'New Guardians'),
      31272: say('联盟争霸', 'Alliance Championship'),
      31273: say('联盟动员', 'Alliance Rally'),
      31275: say('英雄核心', "Hero's Core"),
      31277: say('守护天赋', 'Guardian Talents'),
      31287: say('关注有礼', 'Follow Us'),
      31288: say('机关召唤', 'Draw Gadgets'),
      31291: say('学院战争', 'College War'),
      31294: say('巅峰赛', 'Peak Match'),
      31296: say('龙骨宝藏', 'Bone Treasure'),
      31300: say('彩虹塔', 'Rainbow Tower'),
      31301: say('英雄介绍', 'Meet the Hero'),
      31302: say('彩虹塔召唤', 'Rainbow Draw'),
      31308: say('侧边栏奖励', 'Sidebar Gift'),
      31318: say('特权卡', 'Privilege Card'),
    }).map(([id, name]) => [id, [name, { openKey: notYet }]]),
  ),
};

export default content({
  functions,
  tables: {
    BUTTONORDERRESOURCE: ['B_MENU', 'B_TEAM', 'B_TEAM_APPLY', 'B_TEAM_INVITE', 'B_SPRING_PACKET'].map((name, i) => ({
      id: i + 1,
      name,
      order: i + 1,
    })),
  },
});
