/*
 * Expands compact lists of items and treasure box levels into full table rows, and adds the
 * rewards, gift boxes and access ways that refer to them. The exported ids are keys of `items` and
 * appear again in the rewards and drops, so a changed number moves in all these places together.
 * `row` and `box` run once, when the module loads, and `itemTables` gathers the result.
 */
import { coins, diamonds, item } from '../rows';
import type { SourceRow, SourceTables } from '../tables';

/** Items that other tables and values name. */
export const boxTicket = 10000;
export const innerCoin = 10011;
export const enhanceStone = 10101;
export const extraStone = 10102;
export const awakenStone = 10103;
export const hourglass = 10104;
export const guardSnack = 10105;
export const arenaTicket = 10106;
export const copyArenaTicket = 10107;
export const fishingTicket = 10108;
export const fishingBait = 10109;
export const workContract = 10110;
export const heroStone = 10111;

type Item = [
  name: string,
  icon: string,
  quality: number,
  description: string,
  more?: Partial<SourceRow<'ITEMRESOURCE'>>,
];

/**
 * `key` is the id of an ACCESSRESOURCE row below, 1 for 商店 and 2 for 主线任务, so those rows and these
 * two constants must be renumbered together.
 */
const shop = { key: 1, value: 0 };
const tasks = { key: 2, value: 1 };

/**
 * The key becomes the id of the row. Whole-number keys are enumerated in rising order, so 21 comes
 * out before 26 although it is written after it.
 */
const items: Record<number, Item> = {
  // What the purse and the player record hold. A reward without an item here is not shown.
  1: ['钻石', 'i1', 5, '闪闪发亮，人见人爱。', { waybutton: [shop] }],
  2: ['金币', 'i2', 3, '分解装备就能得到，升级宝箱时用得上。'],
  3: ['经验', 'i3', 2, '攒满了就能升级。'],
  4: ['守护网', 'key', 3, '用来邀请新的守护。'],
  5: ['积分', 'medal', 3, '可以在积分商店里换东西。'],
  6: ['贡献', 'medal', 3, '你为联盟做的每件事都算数。'],
  7: ['高塔币', 'silver', 3, '爬得越高，得到越多。'],
  8: ['挑战币', 'silver', 3, '送给敢于挑战的人。'],
  10: ['联盟币', 'coin', 3, '可以在联盟商店里换东西。'],
  11: ['矿石币', 'crystal', 3, '从矿脉里挖出来的。'],
  13: ['联盟积分', 'trophy', 3, '联盟一起攒的积分。'],
  15: ['联盟经验', 'experience', 3, '让联盟升级。'],
  18: ['活动积分', 'medal', 3, '参加活动得到的积分。'],
  26: ['赠送钻石', 'gem', 5, '和钻石一样好用。'],
  30: ['联盟战币', 'coin', 4, '联盟战的战利品。'],
  33: ['试炼币', 'silver', 4, '试炼九宫的奖励。'],
  42: ['动员积分', 'medal', 4, '联盟动员时一起攒的积分。'],

  21: ['派遣勋章', 'i21', 4, '让守护去更多地方帮忙。'],
  117: ['双倍锤', 'i117', 5, '一小时内，一张锤子券能开出两件装备。', { type: 'DOUBLE_BOX', effectValue: '3600' }],
  [boxTicket]: ['锤子券', 'i10000', 3, '敲一下，开一个宝箱！', { type: 'TICKET', waybutton: [tasks, shop] }],
  [innerCoin]: ['礼券', 'ticket', 4, '可以兑换成钻石。'],
  10012: ['点券', 'i10012', 5, '买礼包时可以当钱花。'],
  [enhanceStone]: ['强化石', 'crystal', 2, '让装备更结实。', { waybutton: [tasks] }],
  [extraStone]: ['附加石', 'crystal_purple', 3, '给装备附加新的力量。', { waybutton: [tasks] }],
  [awakenStone]: ['觉醒石', 'crystal_gold', 5, '唤醒部位里沉睡的力量。', { waybutton: [shop] }],
  [hourglass]: ['沙漏', 'hourglass', 3, '宝箱升级的时间减少60秒。', { type: 'SPEED_UP', effectValue: '60' }],
  [guardSnack]: ['守护零食', 'meat', 2, '守护最喜欢的点心。'],
  [arenaTicket]: ['竞技场门票', 'ticket_arena', 4, '挑战一次竞技场。'],
  [copyArenaTicket]: ['镜像门票', 'ticket_blue', 4, '挑战一次镜像竞技场。'],
  [fishingTicket]: ['钓鱼券', 'fish', 3, '可以下一竿。'],
  [fishingBait]: ['黄金鱼饵', 'fish_gold', 5, '指定的鱼一定会来。'],
  [workContract]: ['雇佣书', 'scroll', 3, '多雇一名工人。'],
  [heroStone]: ['英雄之石', 'soul', 4, '英雄核心的升级材料。'],
  20001: ['冒险礼包', 'gift', 4, '打开就有惊喜。', { type: 'PANDORA' }],
  20002: ['心愿礼包', 'gift_purple', 5, '选一件你最想要的。', { type: 'WISHFULBOX' }],
  30001: ['神秘机关盒', 'i30001', 5, '谁也不知道里面藏着什么。'],
  108030: ['藏宝图', 'i108030', 4, '红叉的地方一定有宝箱。'],
  900004: ['战甲宝匣', 'i900004', 6, '里面是一整套战甲。'],
};

/**
 * `more` is spread last so that it can replace a default: item 10000 ends up with the type TICKET,
 * while item 10011 stays an ITEM. `Object.entries` gives keys as text, hence the `Number`.
 */
const row = ([id, [chinaname, iconBag, quality, itemDescribe, more]]: [string, Item]): SourceRow<'ITEMRESOURCE'> => ({
  id: Number(id),
  chinaname,
  iconBag,
  itemDescribe,
  type: 'ITEM',
  quality,
  ...more,
});

/** Levels of the treasure box: chances from the lowest quality up, and seconds until the next level. */
const boxes: [chances: number[], seconds: number][] = [
  [[70, 25, 5], 30],
  [[45, 35, 15, 5], 120],
  [[20, 35, 28, 12, 5], 300],
  [[0, 25, 35, 22, 12, 5, 1], 900],
  [[0, 0, 25, 33, 22, 12, 5, 2, 1], 0],
];
const stagesOfLevel = 3;

/**
 * The cost grows with the square of the level: 150 coins at level 1, 600 at level 2, 2400 at level
 * 4. Chances are padded to nine texts, so level 1 shows 70%, 25%, 5% and then six times 0%.
 */
const box = ([chances, costTime]: (typeof boxes)[number], index: number): SourceRow<'BOXLEVELRESOURCE'> => {
  const level = index + 1;
  // The last entry of `boxes` has no next level, hence no stages and no cost. Appending an entry
  // turns the former last one into an ordinary level, with its 0 seconds as the time to the next.
  const isTop = level === boxes.length;
  return {
    id: level,
    stage: isTop ? 0 : stagesOfLevel,
    consumeDefs: isTop ? [] : [coins(150 * level ** 2)],
    costTime,
    probabilityShow: Array.from({ length: 9 }, (_, i) => `${chances[i] ?? 0}%`),
  };
};

/**
 * Gift box 20002 and drop 20001 carry the ids of their items, and the gift box draws on reward 3
 * above it.
 */
export const itemTables: SourceTables = {
  ITEMRESOURCE: Object.entries(items).map(row),
  BOXLEVELRESOURCE: boxes.map(box),
  REWARDRESOURCE: [
    { id: 1, rewardDefs: [item(boxTicket, 30)] },
    { id: 2, rewardDefs: [diamonds(100), coins(5000), item(hourglass, 5)] },
    { id: 3, rewardDefs: [item(awakenStone, 5), item(enhanceStone, 50), item(boxTicket, 100)] },
  ],
  GIFTBOXRESOURCE: [{ id: 20002, rewardId: 3, chooseMax: 1 }],
  PANDORADROPRESOURCE: [
    { id: 20001, item1: `5000 ${boxTicket}_20`, item2: `3000 ${enhanceStone}_10`, item3: `2000 ${hourglass}` },
  ],
  ACCESSRESOURCE: [
    { id: 1, name: '商店', icon: 1016, buttonId: 1016, link: [{ key: 1, value: 29, param: '' }] },
    { id: 2, name: '主线任务', icon: 30012, guide: 30012 },
    { id: 3, name: '强化装备', icon: 30003, buttonId: 30003, guide: 30003 },
  ],
};
