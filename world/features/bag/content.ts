/*
 * Declares the basic items of the game, the rewards and gift boxes made of them, and the notices
 * and texts that go with them. The exported numbers are the shared names of items: other content
 * refers to these constants, and the item list below uses the same ones as keys, so a number is
 * written once. Rewards, drops and ways then point to items by id, which means that changing a
 * constant moves the item and these references together.
 */
import { coins, content, diamonds, type Item, item, say } from '../../content/declare';

/** Items that other tables and values name. */
export const boxTicket = 10000;
export const innerCoin = 10010;
export const privateCoin = 10011;
export const tokenCoin = 10012;
/**
 * Appears in two gifts: 50 pieces as one choice of the Wishing Gift and 10 as one of the Explorer
 * Gift's drops.
 */
export const enhanceStone = 10101;
export const extraStone = 10102;
export const awakenStone = 10103;
/**
 * One piece takes 60 seconds off, as its `effectValue` says. Its type SPEED_UP is also listed in
 * setting 102504, so the client asks how many to use at once.
 */
export const hourglass = 10104;
export const guardSnack = 10105;
/**
 * Its type, ARENA_TICKET, matches a key in the `receives` of arenaNew/server.ts. That hands the
 * item to the champion arena's tickets instead of a storage of the bag, so the two words must stay
 * the same.
 */
export const arenaTicket = 10106;
/**
 * Works like the arena ticket, but its type COPY_TICKET leads to the tickets of the copy.
 */
export const copyArenaTicket = 10107;
export const fishingTicket = 10108;
export const fishingBait = 10109;
export const workContract = 10110;
export const heroStone = 10111;

/** The way to an item that the mall sells. */
export const shop = { key: 1, value: 0 };
/**
 * The key equals the id of the tasks row in `ways`, as the key of `shop` equals that of the shop
 * row.
 */
const tasks = { key: 2, value: 1 };

/**
 * Keys are item ids; each entry holds a name, a picture, a number, a description and sometimes
 * further fields. Currencies share their ids with the purse numbers in goods.ts, because itemOf
 * passes a currency's id on as an item id: Coin is 2 there, so entry 2 describes it. Experience is
 * likewise entry 3. The `type` decides which storage or feature takes an item. `effectValue` is
 * text even where it counts seconds, as with '3600' for the hour of the Twin Hammer. Two constants
 * with the same number would silently leave only the later entry.
 */
const items: Record<number, Item> = {
  // What the purse and the player record hold. A reward without an item here is not shown.
  1: [
    say('钻石', 'Diamonds'),
    'i1',
    5,
    say('闪闪发亮，人见人爱。', 'They sparkle, and everybody loves them.'),
    { waybutton: [shop] },
  ],
  2: [
    say('金币', 'Coins'),
    'i2',
    3,
    say('出售装备就能得到，升级宝箱时用得上。', 'You get them for old equipment. Chests cost them to level up.'),
  ],
  3: [say('经验', 'Experience'), 'i3', 2, say('攒满了就能升级。', 'Fill the bar to level up.')],
  4: [say('守护网', 'Guardian Nets'), 'key', 3, say('用来邀请新的守护。', 'Invites new guardians.')],
  5: [say('积分', 'Points'), 'medal', 3, say('可以在积分商店里换东西。', 'The points shop takes them.')],
  6: [
    say('贡献', 'Merits'),
    'medal',
    3,
    say('你为联盟做的每件事都算数。', 'All that you do for your alliance counts.'),
  ],
  7: [
    say('高塔币', 'Tower Coins'),
    'silver',
    3,
    say('爬得越高，得到越多。', 'The higher you climb, the more you get.'),
  ],
  8: [say('挑战币', 'Challenge Coins'), 'silver', 3, say('送给敢于挑战的人。', 'For those who dare.')],
  10: [say('联盟币', 'Alliance Coins'), 'coin', 3, say('可以在联盟商店里换东西。', 'The alliance shop takes them.')],
  11: [say('矿石币', 'Ore Coins'), 'crystal', 3, say('从矿脉里挖出来的。', 'Fresh from the mine.')],
  13: [
    say('联盟积分', 'Alliance Points'),
    'trophy',
    3,
    say('联盟一起攒的积分。', 'What your alliance has earned together.'),
  ],
  15: [say('联盟经验', 'Alliance Experience'), 'experience', 3, say('让联盟升级。', 'Levels up your alliance.')],
  18: [say('活动积分', 'Event Points'), 'medal', 3, say('参加活动得到的积分。', 'Earned in events.')],
  26: [say('赠送钻石', 'Gift Diamonds'), 'gem', 5, say('和钻石一样好用。', 'As good as any diamond.')],
  30: [say('联盟战币', 'War Coins'), 'coin', 4, say('联盟战的战利品。', 'Won in the alliance war.')],
  33: [say('试炼币', 'Trial Coins'), 'silver', 4, say('九宫试炼的奖励。', 'The reward of the nine trials.')],
  42: [
    say('动员积分', 'Rally Points'),
    'medal',
    4,
    say('联盟动员时一起攒的积分。', 'Earned together in an alliance rally.'),
  ],

  21: [
    say('派遣勋章', 'Errand Medal'),
    'i21',
    4,
    say('让守护去更多地方帮忙。', 'Sends guardians to help in more places.'),
  ],
  117: [
    say('双倍锤', 'Twin Hammer'),
    'i117',
    5,
    say('一小时内，一张锤子券能开出两件装备。', 'For one hour each ticket knocks out two pieces.'),
    { type: 'DOUBLE_BOX', effectValue: '3600' },
  ],
  [boxTicket]: [
    say('锤子券', 'Hammer Ticket'),
    'i10000',
    3,
    say('敲一下，开一个宝箱！', 'One knock, one chest!'),
    { type: 'TICKET', waybutton: [tasks, shop] },
  ],
  [innerCoin]: [say('礼券', 'Voucher'), 'ticket', 4, say('可以用来购买礼包。', 'Pays for packs.')],
  [privateCoin]: [
    say('专属礼券', 'Personal Voucher'),
    'ticket_blue',
    4,
    say('只属于你的礼券，可以用来买礼包。', 'Yours alone. It pays for gift packs.'),
  ],
  [tokenCoin]: [say('点券', 'Token'), 'i10012', 5, say('买礼包时可以当钱花。', 'As good as money for gift packs.')],
  [enhanceStone]: [
    say('强化石', 'Enhancing Stone'),
    'crystal',
    2,
    say('让装备更结实。', 'Makes equipment sturdier.'),
    { waybutton: [tasks] },
  ],
  [extraStone]: [
    say('附加石', 'Power Stone'),
    'crystal_purple',
    3,
    say('给装备附加新的力量。', 'Adds new power to equipment.'),
    { waybutton: [tasks] },
  ],
  [awakenStone]: [
    say('觉醒石', 'Awaken Stone'),
    'crystal_gold',
    5,
    say('唤醒部位里沉睡的力量。', 'Wakes the power that sleeps in a slot.'),
    { waybutton: [shop] },
  ],
  [hourglass]: [
    say('沙漏', 'Hourglass'),
    'hourglass',
    3,
    say('宝箱升级的时间减少60秒。', 'Takes 60 seconds off the next chest level.'),
    { type: 'SPEED_UP', effectValue: '60', waybutton: [shop] },
  ],
  [guardSnack]: [say('守护零食', 'Guardian Snack'), 'meat', 2, say('守护最喜欢的点心。', 'What guardians like best.')],
  [arenaTicket]: [
    say('竞技场挑战券', 'Arena Ticket'),
    'ticket_arena',
    4,
    say('挑战一次竞技场。', 'One fight in the arena.'),
    { type: 'ARENA_TICKET' },
  ],
  [copyArenaTicket]: [
    say('镜像挑战券', 'Mirror Ticket'),
    'ticket_blue',
    4,
    say('挑战一次镜像竞技场。', 'One fight in the mirror arena.'),
    { type: 'COPY_TICKET' },
  ],
  [fishingTicket]: [say('钓鱼券', 'Fishing Ticket'), 'fish', 3, say('可以下一竿。', 'One cast of the line.')],
  [fishingBait]: [
    say('黄金鱼饵', 'Golden Bait'),
    'fish_gold',
    5,
    say('指定的鱼一定会来。', 'The fish of your choice will come.'),
  ],
  [workContract]: [say('雇佣书', 'Work Contract'), 'scroll', 3, say('多雇一名工人。', 'Hires one more worker.')],
  [heroStone]: [say('英雄之石', "Hero's Stone"), 'soul', 4, say('英雄核心的升级材料。', "Raises the hero's core.")],
  20001: [
    say('冒险礼包', 'Explorer Gift'),
    'gift',
    4,
    say('打开就有惊喜。', 'A surprise is inside.'),
    { type: 'PANDORA' },
  ],
  20002: [
    say('心愿礼包', 'Wishing Gift'),
    'gift_purple',
    5,
    say('选一件你最想要的。', 'Choose what you want most.'),
    { type: 'WISHFULBOX' },
  ],
  30001: [
    say('神秘机关盒', 'Mystery Gadget'),
    'i30001',
    5,
    say('谁也不知道里面藏着什么。', 'Nobody knows what hides inside.'),
  ],
  108030: [
    say('藏宝图', 'Treasure Map'),
    'i108030',
    4,
    say('红叉的地方一定有宝箱。', 'There must be a chest under the red cross.'),
  ],
  900004: [say('战甲', 'Armour'), 'i900004', 6, say('一整套战甲。', 'A whole set of armour.')],
};

/** Ways to get an item. Each has a picture of its own, drawn after the button of a function. */
// biome-ignore format: a table
export const ways = [
  { name: say('商店', 'Shop'), looksLike: 1016, row: { id: 1, icon: 39101, buttonId: 1016, link: [{ key: 1, value: 29, param: '' }] } },
  { name: say('主线任务', 'Tasks'), looksLike: 30034, row: { id: 2, icon: 39102, guide: 30012 } },
  { name: say('开宝箱', 'Chests'), looksLike: 10000, row: { id: 3, icon: 39103, buttonId: 30003, guide: 30003 } },
];

/**
 * The tables refer to each other by id. Gift box 20002 points to reward 3 with a `chooseMax` of 1,
 * so the player picks one of 5 Awaken Stones, 50 Enhancing Stones or 100 tickets. In row 20001
 * each drop is a number, a space, then the item with its count after an underscore; the numbers
 * 5000, 3000 and 2000 add up to 10,000. Notice 1000066 is the one players get when they cannot
 * pay. The ${0} in the notices stands in plain quotes, so it stays in the text as a placeholder.
 */
export default content({
  items,
  tables: {
    REWARDRESOURCE: [
      { id: 1, rewardDefs: [item(boxTicket, 30)] },
      { id: 2, rewardDefs: [diamonds(100), coins(5000), item(hourglass, 5)] },
      { id: 3, rewardDefs: [item(awakenStone, 5), item(enhanceStone, 50), item(boxTicket, 100)] },
    ],
    GIFTBOXRESOURCE: [{ id: 20002, rewardId: 3, chooseMax: 1 }],
    PANDORADROPRESOURCE: [
      { id: 20001, item1: `5000 ${boxTicket}_20`, item2: `3000 ${enhanceStone}_10`, item3: `2000 ${hourglass}` },
    ],
    ACCESSRESOURCE: ways.map(({ name, row }) => ({ name, ...row })),
  },
  values: {
    102504: ['SPEED_UP'], // kinds that ask how many to use
    13122: [], // sold on arrival where payments are off
  },
  notices: {
    10001: say('获得${0}', 'You got ${0}'),
    1000066: say('${0}不足', 'Not enough: ${0}'),
    1000099: say('消耗${0}钻石', '${0} diamonds spent'),
  },
  texts: {
    10657: say('钻石', 'Diamonds'),
    10569: say('金币', 'Coins'),
    12774: say('经验', 'Experience'),
    1419800012: say('守护网', 'Guardian Nets'),
    1419800028: say('等级', 'Level'),
    1419800029: say('宝箱等级', 'Chest level'),
    13406000145: say('翅膀等级', 'Wing level'),
    13406000152: say('活动积分', 'Event Points'),
    1426847: say('动员积分', 'Rally Points'),
    1426863: say('机关数量', 'Gadgets'),
    1415700094: say('积分', 'Points'),
    1426800042: say('高塔币', 'Tower Coins'),
    1426800043: say('挑战币', 'Challenge Coins'),
    141280059: say('联盟币', 'Alliance Coins'),
    14268000108: say('矿石币', 'Ore Coins'),
  },
});
