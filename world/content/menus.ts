/*
 * Builds the menu functions as nested entries, flattens them into one plan and exports that as
 * content rows. Drawings are combined into icons that stay functions until something calls them,
 * while small helpers supply row fragments for payments, slots and activities. The groups are
 * sorted by where a function stands; placed and withChildren then number and flatten them, and
 * rowOf turns each result into a row. Position in the arrays is data: it gives placed functions
 * and children their order, and inside a lane it also gives the week. Moving an entry therefore
 * changes the game, not just the layout of the source.
 */
import { pieces } from '../art/icons/gear';
import * as sign from '../art/icons/symbols';
import * as thing from '../art/icons/treasures';
import { blue, cyan, gold, green, orange, pink, purple, red } from '../art/kit/palette';
import { draw, group } from '../art/kit/svg';
import { content, say } from './declare';
import { entry, placed, rowOf, withChildren } from './planned';

/**
 * The plan of the menus: where each function stands, its icon, its level and its UI type. A function stays closed until
 * a feature's server names it in `functions`. Without a row it would count as open, so those that nothing serves are
 * here too. Ids from 39000 are our own.
 */

/** `posType` of a row. */
export const area = { right: 1, left: 2, column: 3, top: 4 };

/** The UI type that opens a button's list. */
const LIST = 10;
/**
 * Replaces the pay of 1 that merging gives a function by default. Tabs written as arrays inherit
 * it: entry reads the parent's pay with ??, so the 0 survives and tab 30105 under 30022 gets 0 as
 * well. The parent 31300 names no pay, so its tabs get 1, and 31306 has to spread this object
 * itself. Children made by their own entry call inherit nothing. Many rows share this object, and
 * 31318 even uses it as its whole row; that works because placed and withChildren copy a row
 * before they add a place or an order to it.
 */
const paid = { pay: 0 };

/** A drawing with a small one in its corner. */
const marked = (drawing: () => string, mark: () => string) => () =>
  group({ scale: 0.9 }, drawing()) + group({ x: 48, y: 48, scale: 0.52 }, mark());
/**
 * Stays a function because an icon in the plan is a Drawing, and because marked calls both of its
 * arguments itself; a finished string passed there would throw. The wing is handed to the shield
 * as a second argument, already shrunk to 0.36 and moved to 32, 28. The result serves in three
 * ways: alone as the icon of 30032, as the large part of 30053 and 31025, and as the corner mark
 * of 31227. In that last case the wing's group lies inside the 0.52 group of marked, so look at
 * the smallest use too when changing these figures.
 */
const guardShield = () => sign.shield(green, group({ x: 32, y: 28, scale: 0.36 }, sign.wing()));

/** Its slot beside the equipment tells what opens it. */
const slot = { earlyShow: 1 };

/** A button that counts down to the end of its first activity. */
const running = (...activityId: number[]) => ({ activityId, isShowTime: 1, clickRecord: 1 });
/**
 * The rest parameter makes activityId an array even for a single id: 10076 alone gives [10076].
 * Unlike running, this sets neither isShowTime nor clickRecord, so a row that wants those must use
 * running or name them itself. Tabs don't inherit activities, since entry hands down icon, level
 * and pay alone. That is why 31254 repeats 10230 and 31256 repeats 10231, although their parent
 * 31253 lists both. Within the lanes, an activity named by a tab also stands in the list of its
 * event; when an id changes, change it in both places.
 */
const during = (...activityId: number[]) => ({ activityId });

// biome-ignore format: a table
const leftOfBox = [
  entry(30010, say('联盟', 'Alliance'), () => sign.shield(blue), 8, { type: 14, show: 1 }),
  entry(30012, say('征途', 'Road'), sign.road, 3, { type: 9, show: 1 }),
];

/** Each list holds the functions that light its button's red dot. */
// biome-ignore format: a table
const rightOfBox = [
  entry(30011, say('更多', 'More'), sign.tiles, 1, { type: LIST }, [
    entry(39002, say('背包', 'Bag'), () => sign.bag(), 1, { type: 30 }),
    entry(1016, say('商店', 'Shop'), sign.shop, 1, { type: 29 }),
    entry(31001, say('装扮', 'Wardrobe'), () => pieces[6](pink), 4, {}, [
      [31011, say('皮肤', 'Skins')], [31012, say('头像', 'Pictures')], [31013, say('称号', 'Titles')],
    ]),
    entry(30070, say('福地', 'Blessed Land'), sign.island, 7, { type: 62 }),
    entry(31110, say('野外首领', 'Field Boss'), () => sign.beast(purple), 9),
    entry(30053, say('守护派遣', 'Guard Errands'), marked(guardShield, () => thing.scroll()), 13, {
      type: 26, ...during(10012, 10013, 10014, 10015, 10016, 10019),
    }),
    entry(30028, say('神器', 'Relics'), thing.moonStone, 16, { type: 55 }),
    entry(30081, say('元素', 'Elements'), sign.elements, 17, { type: 73 }),
  ]),
  entry(30015, say('挑战', 'Contests'), sign.trophy, 1, { type: 27, redPoint: 7, openKey: ['2:4'], openType: 2, show: 1 }, [
    entry(31021, say('竞技场', 'Arena'), sign.crown, 3),
    entry(30029, say('个人首领', 'Personal Boss'), sign.crossedSwords, 4, { type: 11 }),
    entry(31278, say('守护塔', 'Guard Tower'), marked(() => sign.tower(orange), sign.clock), 5),
    entry(30046, say('试炼塔', 'Trial Tower'), () => sign.tower(), 7, { type: 38 }),
    entry(30033, say('联盟首领', 'Alliance Boss'), () => sign.beast(green), 8, { type: 16 }),
    entry(30030, say('段位赛', 'Ranked Arena'), () => thing.medal(), 9, { type: 12 }),
    entry(30111, say('兽潮', 'Beast Tide'), marked(() => sign.beast(blue), () => sign.flame()), 16, { type: 111 }),
    entry(31294, say('巅峰赛', 'Peak Match'), () => sign.flame(), 18),
    entry(31209, say('跨服天梯', 'Server Ladder'), marked(sign.friends, sign.crown), 19),
  ]),
];

/** Behind the small menu button: what is always there, but not needed every day. */
// biome-ignore format: a table
const column = [
  entry(39003, say('冒险', 'Quests'), marked(() => thing.scroll(green), sign.crossedSwords), 6, { type: LIST }, [
    entry(30045, say('每日副本', 'Daily Dungeon'), sign.calendar, 6, { type: 13 }),
    entry(39004, say('杀戮之城', 'City of Blades'), marked(() => sign.tower(red), sign.crossedSwords), 11, { type: 999 }),
    entry(30051, say('矿脉', 'Mines'), () => thing.crystal(gold.base), 17, { type: 56 }),
    entry(31211, say('九宫试炼', 'Nine Trials'), marked(sign.tiles, sign.crossedSwords), 19),
  ]),
  entry(39005, say('荣誉', 'Honours'), () => sign.banner(gold.base), 2, { type: LIST }, [
    entry(39001, say('排行榜', 'Rankings'), marked(sign.notice, sign.trophy), 2, { type: 51 }),
    entry(31295, say('名人堂', 'Hall of Fame'), () => sign.banner(red), 6),
  ]),
  entry(30067, say('功能预告', 'Coming Up'), sign.eye, 3, { type: 60 }),
  entry(31203, say('邀请有礼', 'Invite'), sign.invite, 5),
  entry(31105, say('神秘商店', 'Bazaar'), marked(sign.shop, sign.hourglass), 11),
  entry(31212, say('充值返利', 'Rebate'), marked(() => thing.gem(), () => sign.arrowUp()), 14, { ...paid, ...during(10100) }),
  entry(31201, say('相聚有礼', 'Together'), sign.friends, 15, {}, [
    entry(31202, say('集结福利', 'Team Treats'), marked(sign.friends, () => thing.gift()), 15),
    entry(31204, say('好友召回', 'Call Friends Back'), marked(sign.friends, () => sign.speech()), 15),
    entry(90002, say('伙伴活动', 'Partner Event'), marked(() => sign.banner(blue), sign.friends), 15, { type: 9001 }),
    entry(90003, say('联动活动', 'Guest Event'), marked(() => sign.banner(pink), sign.friends), 15, { type: 9001 }),
  ]),
  entry(31214, say('魔法学院', 'College'), () => thing.book(purple), 20, during(10076)),
];

/** In the top row whatever the week. Offers come and go with the player's purchases. */
// biome-ignore format: a table
const standing = [
  entry(30022, say('充值好礼', 'Gifts'), () => thing.gift(red), 10, { type: 19, ...paid, isRetract: 1 }, [
    [10058, say('每日礼包', 'Daily Gifts'), { type: 20 }],
    [30105, say('每日特惠', 'Daily Deal')],
    [30037, say('月卡', 'Month Card')],
    [30050, say('终身卡', 'Lifelong Card')],
    [30075, say('战令', 'Battle Pass'), { type: 67, ...during(10038, 10040) }],
    [30074, say('自选礼包', 'Pick Your Gift'), { type: 66, ...during(10037) }],
    [30038, say('成长基金', 'Growth Fund')],
    [30043, say('宝箱基金', 'Chest Fund')],
    [30065, say('勇者基金', 'Hero Fund')],
    [30066, say('探索基金', 'Explorer Fund')],
    [31293, say('荣耀基金', 'Glory Fund')],
  ]),
  entry(30044, say('限时礼包', 'Offer'), marked(() => thing.gift(blue), sign.clock), 10, {
    type: 25, ...paid, isShowTime: 1, isRetract: 1,
  }),
  entry(30021, say('新手礼包', 'Starter'), () => thing.gift(green), 10, { type: 17, ...paid }),
  entry(31318, say('特权卡', 'Cards'), marked(() => thing.ticket(purple), sign.crown), 11, paid),
  entry(31206, say('钓鱼大赛', 'Fishing'), () => thing.fish(), 6, { redPoint: 3000, ...during(10090, 10091, 10092, 10093) }, [
    [31232, say('钓鱼预告', 'Fishing Preview')], [31233, say('钓鱼礼包', 'Fishing Gifts')],
    [31234, say('鱼类图鉴', 'Fish Book')], [31235, say('渔具', 'Tackle')],
  ]),
];

/**
 * The other places of the top row, each shared by events that take turns: one a week, a new world starting with the
 * first, and round again. An event that is started by hand takes the place of its lane's present one. An event's activities
 * are those of its `activityId`; activities that belong to no event always run.
 */
// biome-ignore format: a table
export const lanes = [
  [
    entry(30031, say('开服庆典', 'Opening'), sign.calendar, 5, { type: 18, ...running(10008, 10009, 10010, 10011) }),
    entry(31253, say('高光时刻', 'Highlights'), () => sign.bolt(), 5, running(10230, 10231), [
      [31254, say('任务', 'Tasks'), during(10230)], [31255, say('奖励', 'Rewards'), during(10230)],
      [31256, say('礼包', 'Gifts'), during(10231)],
    ]),
    entry(30085, say('天赋演化', 'Talents'), marked(() => sign.leaf(), () => sign.arrowUp()), 15, {
      type: 77, ...running(10047, 10048, 10049),
    }),
    entry(31240, say('五日战令', 'Dig Pass'), marked(() => thing.scroll(purple), () => thing.hammer()), 5,
      running(10210, 10211, 10212, 10214, 10215), [
      [31241, say('挖宝', 'Digging'), during(10211)], [31242, say('五日任务', 'Five-day Tasks'), during(10212)],
      [31245, say('礼包任务', 'Gift Tasks'), during(10214)], [31246, say('五日礼包', 'Five-day Gifts'), during(10215)],
    ]),
  ],
  [
    entry(31108, say('签到战令', 'Sign-in'), marked(() => thing.scroll(blue), sign.calendar), 7, running(10070)),
    entry(31223, say('围猎战令', 'Hunt Pass'), marked(() => thing.scroll(), () => sign.beast(green)), 8, running(10160)),
    entry(39000, say('三十日签到', '30 Days'), marked(sign.calendar, () => thing.gift()), 7, { type: 9000, ...running(90000) }),
    entry(31280, say('限时特卖', 'Flash Sale'), sign.clock, 7, { clickRecord: 1 }),
  ],
  [
    entry(30076, say('欢乐庆典', 'Festival'), sign.horn, 9, { type: 68, ...running(10041, 10042, 10043) }),
    entry(31247, say('拼图游戏', 'Puzzle'), marked(sign.tiles, sign.magnifier), 9, running(10220, 10221, 10222), [
      [31249, say('拼图礼包', 'Puzzle Gifts'), during(10222)],
    ]),
    // It shows the tasks of the talent event, so it shares that one's week.
    entry(30071, say('循环派对', 'Party'), marked(sign.friends, sign.horn), 15, { type: 63 }),
    entry(31224, say('五日累充', 'Five Days'), marked(sign.calendar, () => thing.gem()), 11, { ...paid, ...running(10170) }),
  ],
  [
    entry(31272, say('联盟争霸', 'League'), marked(() => sign.shield(red), sign.crossedSwords), 8),
    entry(31226, say('冰原挑战', 'Ice Trial'), () => sign.snow(), 8, {}, [[31283, say('冰原营地', 'Ice Camp')]]),
    entry(31291, say('学院战争', 'City War'), marked(() => sign.tower(purple), () => sign.flame()), 8),
    entry(31273, say('联盟动员', 'Rally'), marked(() => sign.banner(blue), sign.horn), 8),
  ],
  [
    entry(31296, say('龙骨宝藏', 'Bone Hoard'), thing.royalChest, 12, running(10310, 10311, 10312)),
    entry(31257, say('扭蛋', 'Lucky Eggs'), thing.pearl, 12, running(10240, 10241, 10242, 10243), [
      [31259, say('摇一摇', 'Shake'), during(10242)],
    ]),
    entry(31300, say('彩虹塔', 'Pagoda'), () => sign.tower(pink), 12, running(10320, 10321, 10322, 10323, 10324, 10325, 10326), [
      [31301, say('英雄介绍', 'Meet the Hero'), during(10321)], [31302, say('彩虹塔召唤', 'Rainbow Draw'), during(10322)],
      [31306, say('彩虹塔累充', 'Top-up Tasks'), { ...paid, ...during(10326) }],
    ]),
    entry(31227, say('守护转盘', 'Wheel'), marked(sign.elements, guardShield), 12, running(10191, 10193, 10194), [
      [31228, say('转动转盘', 'Spin'), during(10191)],
    ]),
  ],
  [
    entry(31239, say('厨神翻牌', 'Pairs'), thing.meat, 13, running(10200, 10201)),
    entry(31031, say('幸运寻宝', 'Search'), sign.magnifier, 13, { redPoint: 3300, ...running(10078) }, [
      [31032, say('寻宝', 'Search'), during(10078)], [31033, say('寻宝挑战', 'Challenge'), during(10078)],
      [31034, say('寻宝礼包', 'Gifts'), during(10078)],
    ]),
    entry(31281, say('周末福利', 'Weekend'), marked(() => thing.gift(orange), sign.eye), 13, running(10280)),
    entry(31225, say('周末礼包', 'Bundles'), () => thing.gift(), 13, { ...paid, ...running(10180) }),
  ],
  [
    entry(31101, say('最强英雄', 'Best Hero'), marked(sign.hero, sign.crown), 14, running(10060, 10061, 10062)),
    entry(31270, say('世界争霸', 'World Cup'), marked(sign.trophy, sign.crossedSwords), 14),
    entry(31218, say('达标竞赛', 'Goals'), marked(sign.notice, () => sign.tick(green)), 14, running(10110, 10111)),
    entry(30072, say('驱魔历练', 'Dispel'), marked(() => sign.beast(red), () => sign.bolt()), 15, {
      type: 64, ...running(10030, 10031, 10032, 10033, 10034),
    }),
  ],
];

/** Reached from the slots around the equipment, from the scene or from other screens. */
// biome-ignore format: a table
const elsewhere = [
  entry(10000, say('开宝箱', 'Open Chests'), () => thing.chest(), 1),
  entry(31107, say('散步', 'A Walk'), sign.road, 1),
  entry(31106, say('热闹的街道', 'Busy Streets'), sign.hero, 1),
  entry(30101, say('更换英雄', 'Change Hero'), thing.soulOrb, 1, { type: 1024 }),
  entry(30036, say('邮件', 'Mail'), sign.mail, 1, { type: 31 }),
  entry(30042, say('世界聊天', 'World Chat'), () => sign.speech(), 1, { type: 32 }),
  entry(30041, say('联盟聊天', 'Alliance Chat'), () => sign.speech(green), 8, { type: 33 }),
  entry(31236, say('队伍聊天', 'Team Chat'), () => sign.speech(orange), 8),
  entry(31109, say('野外聊天', 'Field Chat'), () => sign.speech(purple), 9),
  entry(30200, say('英雄雕像', 'Statues'), marked(sign.hero, sign.hand), 6, { type: 200 }),
  entry(30034, say('问卷', 'Survey'), sign.notice, 10, { type: 34 }),

  entry(30003, say('强化', 'Enhance'), () => thing.hammer(), 1),
  entry(30004, say('附加', 'Extra Power'), () => thing.crystal(), 1),
  entry(31274, say('觉醒', 'Awaken'), () => sign.flame(cyan), 10),
  entry(30027, say('翅膀', 'Wings'), () => sign.wing(), 11, { type: 4, ...slot }),
  entry(30032, say('守护', 'Guards'), guardShield, 12, { type: 6, ...slot }, [
    [30108, say('招募守护', 'Recruit'), { type: 108 }],
    [31022, say('守护羁绊', 'Bonds')],
    [31309, say('守护突破', 'Breaks')],
    [31277, say('守护天赋', 'Guard Talents')],
    [30115, say('龙骨', 'Dragon Bones'), { type: 115 }],
    [31275, say('英雄核心', 'Soul Cores')],
    [31111, say('英雄真形', 'True Form')],
    [30106, say('第二守护位', 'Second Guard'), { level: 15 }],
    [30107, say('第三守护位', 'Third Guard'), { level: 20 }],
  ]),
  entry(30064, say('符文', 'Runes'), () => thing.book(purple), 13, { type: 8 }),
  entry(30068, say('精英怪物', 'Elite Monsters'), () => sign.beast(red), 14, { type: 57, ...slot }, [
    [30069, say('精英召唤', 'Call Elites'), { type: 61 }], [30054, say('特殊觉醒', 'Special Awakening')],
  ]),
  entry(30077, say('天赋', 'Talents'), () => sign.leaf(), 15, { type: 69 }, [
    [30078, say('天赋召唤', 'Draw Talents'), { type: 70 }],
  ]),
  entry(31289, say('机关', 'Gadgets'), thing.key, 16, {}, [[31288, say('机关召唤', 'Draw Gadgets')]]),
  // Mounts have no screen, so no list shows them.
  entry(30047, say('坐骑', 'Mounts'), () => thing.feather(gold.base), 18, { type: 50 }),
  entry(31263, say('骑行', 'Rides'), thing.carrot, 18),
  entry(31307, say('战甲', 'Armour'), () => pieces[6](blue), 20),

  entry(31250, say('困难征途', 'The Hard Road'), marked(sign.road, () => sign.flame(red)), 10),
  entry(39006, say('征途排行', 'Road Ranking'), marked(sign.road, sign.trophy), 3, { type: 71 }),
  entry(31007, say('联盟围猎', 'Alliance Hunt'), marked(() => sign.beast(green), sign.friends), 8),
  entry(31217, say('联盟赛报名', 'League Enrolment'), () => sign.shield(red), 8),
  entry(31025, say('拔河赛', 'Tug of War'), marked(guardShield, sign.crossedSwords), 12),
  entry(31341, say('镜像竞技场', 'Mirror Arena'), marked(sign.crown, sign.eye), 10, {}, [
    [310261, say('镜像商店', 'Mirror Shop'), { type: 10261 }],
  ]),
  // The ladder's cell in its list shows this one's icon, and opens only together with it.
  entry(31210, say('天梯赛季', 'Ladder Season'), marked(sign.friends, sign.crown), 19),

  entry(1001, say('充值', 'Top Up'), () => thing.gem(), 1, { type: 28, ...paid }),
  entry(30073, say('累计充值', 'Total Top-ups'), () => thing.gem(), 10, { ...paid, ...during(10035) }),
  entry(30086, say('每日充值', 'Daily Top-ups'), () => thing.gem(), 10, { ...paid, ...during(10036) }),
  entry(30103, say('聚宝盆', 'Treasure Bowl'), thing.openChest, 10),
  entry(30084, say('视频奖励', 'Video Rewards'), sign.eye, 10),
  entry(30088, say('每日惊喜', 'Daily Surprise'), sign.hourglass, 10),
  entry(30087, say('黄金锤', 'Golden Hammer'), thing.goldenHammer, 10, { type: 79 }),
  entry(30089, say('水晶锤', 'Crystal Hammer'), thing.crystalHammer, 10, { type: 89 }),
];

/** The client asks about them, but the local world has nothing behind them. */
const unserved = {
  30001: say('看视频', 'Watch a Video'),
  30002: say('幸运转盘', 'Lucky Wheel'),
  30005: say('藏宝图', 'Treasure Map'),
  30006: say('召唤守护', 'Call Guards'),
  30039: say('庆典', 'Celebration'),
  30055: say('神器图鉴', 'Relic Book'),
  31002: say('公告板', 'Notice Board'),
  31271: say('守护预告', 'New Guards'),
  31279: say('活动聊天', 'Event Chat'),
  31287: say('关注有礼', 'Follow Us'),
  31308: say('侧边栏奖励', 'Sidebar Gift'),
};

/**
 * Each function is followed at once by all below it: 30011, 39002, 1016, 31001, its tabs 31011 to
 * 31013, then 30070. Children get an order counted from 1 within their parent but no posType,
 * which marks the buttons of the four areas; the top level of elsewhere and unserved gets neither.
 * The top row is numbered in one run: standing functions take 1 to 5, the first lane 6 to 9, the
 * second 10 to 13, so lanes keep their sequence in any week. Object.entries yields ids as strings;
 * without Number, a comparison with === would miss duplicates.
 */
export const plan = withChildren([
  ...placed(area.left, leftOfBox),
  ...placed(area.right, rightOfBox),
  ...placed(area.column, column),
  ...placed(area.top, [...standing, ...lanes.flat()]),
  ...elsewhere,
  ...Object.entries(unserved).map(([id, name]) => entry(Number(id), name, sign.notice, 1)),
]);

/** The small buttons at the lower edge, in their order. */
export const smallButtons = {
  // The path draws three level strokes from x 18 to 82, at y 26, 50 and 74. They lie 24 apart and
  // are 14 wide, which leaves gaps of 10, and the whole figure is centred on 50, 50. A wider line
  // closes the gaps unless the y values move too. The key matters as much as the drawing: it is
  // written into BUTTONORDERRESOURCE as the name, and its position among the keys supplies id and
  // order, here 1 and 1. String keys like these keep the order in which they are written.
  B_MENU: () => draw('M18 26H82M18 50H82M18 74H82', { line: gold.light, width: 14 }),
  B_TEAM: sign.friends,
  B_TEAM_APPLY: sign.apply,
  B_TEAM_INVITE: sign.invite,
  // As the fifth key it gets id 5 and order 5. A button added after it would get 6 and leave the
  // others alone, while one inserted before it would shift this one to 6, its id included, because
  // both numbers come from the position. The drawing is wrapped in a function since it needs a
  // colour; calling it here directly would store a string where the other buttons hold functions.
  // Function 30022 uses the same red gift as its icon.
  B_SPRING_PACKET: () => thing.gift(red),
};

/**
 * Each function becomes a pair of name and row under its id, the form that merging expands. rowOf
 * writes the level condition first and the row's own fields last, so a row may bring another
 * condition, as 30015 does with 2:4. For 30012 this gives openKey 1:3, openType 1, key 3, an empty
 * twoButton, type 9, show 1, order 2 and posType 2; level 1 adds no condition. Object.fromEntries
 * lets a later duplicate id replace the earlier one without an error, so ids must be unique. Those
 * listed under 190003 are written by hand and must follow any change above.
 */
export default content({
  functions: Object.fromEntries(plan.map((planned) => [planned.id, [planned.name, rowOf(planned)]])),
  tables: { BUTTONORDERRESOURCE: Object.keys(smallButtons).map((name, i) => ({ id: i + 1, name, order: i + 1 })) },
  values: {
    190003: [30076, 31201, 31218, 31227, 31247, 31253, 31257, 31281], // buttons that hide when nothing is left to do
  },
});
