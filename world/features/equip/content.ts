/*
 * Builds the table rows, settings, notices and texts for worn gear: twelve slots, nine qualities,
 * and the levels a slot can gain. Two lists feed most of it, and an entry's place plus one is its
 * slot number or its quality, so their order is part of the data. Small functions turn a slot,
 * quality or level into one row, and the export runs them over the full range. Rows find each
 * other through computed ids and icon names, so a changed formula has to change for all its users
 * together.
 */
import { attr, channels, coins, content, item, type SourceRow, say, upTo } from '../../content/declare';
import { awakenStone, enhanceStone, extraStone } from '../bag/content';

/** The pieces that a player wears, in the order of the slot numbers, with the skill of their crest. */
const slots: [slot: string, name: string, skill: string, effect: string][] = [
  [
    'NECKLACE',
    say('项链', 'Chain'),
    say('心灵之光', 'Inner Light'),
    say('受到的治疗提高@{skillLevel*2}%', 'Heals you @{skillLevel*2}% better'),
  ],
  [
    'LEFTRING',
    say('左戒', 'Left Ring'),
    say('火花', 'Spark'),
    say('攻击时有@{skillLevel*2}%的概率点燃对手', 'Your hits set fire to rivals with a chance of @{skillLevel*2}%'),
  ],
  [
    'RIGHTRING',
    say('右戒', 'Right Ring'),
    say('坚守', 'Hold Fast'),
    say('受到的伤害降低@{skillLevel*2}%', 'You take @{skillLevel*2}% less damage'),
  ],
  [
    'LEFTWEAPON',
    say('主武器', 'Sword'),
    say('重击', 'Heavy Blow'),
    say('普通攻击的伤害提高@{skillLevel*2}%', 'Normal attacks hurt @{skillLevel*2}% more'),
  ],
  [
    'RIGHTWEAPON',
    say('副武器', 'Shield'),
    say('闪电', 'Lightning'),
    say('连击的伤害提高@{skillLevel*2}%', 'Combos hurt @{skillLevel*2}% more'),
  ],
  [
    'HAT',
    say('帽子', 'Hat'),
    say('冷静', 'Cool Head'),
    say('被击晕的概率降低@{skillLevel*2}%', 'Stuns hit you @{skillLevel*2}% less often'),
  ],
  [
    'CLOTHES',
    say('衣服', 'Shirt'),
    say('生机', 'Vigour'),
    say('每回合恢复生命@{skillLevel*2}%', 'Restores @{skillLevel*2}% health each round'),
  ],
  [
    'GLOVE',
    say('手套', 'Gloves'),
    say('灵巧', 'Nimble Fingers'),
    say('连击概率提高@{skillLevel*2}%', '@{skillLevel*2}% more double hits'),
  ],
  [
    'PANTS',
    say('裤子', 'Pants'),
    say('勇气', 'Courage'),
    say(
      '生命越低，攻击越高，最多提高@{skillLevel*2}%',
      'The lower your health, the stronger your attack, up to @{skillLevel*2}%',
    ),
  ],
  [
    'SHOES',
    say('鞋子', 'Shoes'),
    say('疾风', 'Swift Wind'),
    say('闪避概率提高@{skillLevel*2}%', 'You dodge @{skillLevel*2}% more often'),
  ],
  [
    'BELT',
    say('腰带', 'Belt'),
    say('专注', 'Focus'),
    say('暴击概率提高@{skillLevel*2}%', '@{skillLevel*2}% more critical hits'),
  ],
  [
    'PENDANT',
    say('吊坠', 'Charm'),
    say('好运', 'Good Luck'),
    say('反击概率提高@{skillLevel*2}%', 'You hit back @{skillLevel*2}% more often'),
  ],
];
/**
 * The place in this list plus one is the quality, and its length sets how many pieces a slot has:
 * 12 slots times 9 qualities make 108 rows in each table of pieces. The English words end in a
 * space because they go straight before a name, while the Chinese ones need none.
 */
const qualities = [
  say('朴素的', 'Plain '),
  say('结实的', 'Sturdy '),
  say('精致的', 'Delicate '),
  say('稀有的', 'Rare '),
  say('史诗的', 'Epic '),
  say('传说的', 'Legendary '),
  say('神话的', 'Mythic '),
  say('永恒的', 'Eternal '),
  say('至尊的', 'Supreme '),
];
/**
 * Each entry carries its quality in front, so the second one begins with 2_ and goes on with the
 * word for that quality.
 */
const prefixes = qualities.map((prefix, i) => `${i + 1}_${prefix}`);

/**
 * Both the crest level rows and the preview setting 100138 use this, so the two stay equal.
 */
const topCrestLevel = 9;
/**
 * Awakening runs from 0 up to and including this level, which makes six rows for each slot and 72
 * in all.
 */
const topAwakening = 5;
/**
 * Crest skills take 1001 to 1012 in the same skill table, so this id has to stay outside that
 * range.
 */
const awakeningSkill = 1021;
/**
 * Slots count from 1, here 1 to 12, so each lookup in the list above subtracts one.
 */
const slotNumbers = slots.map((_, i) => i + 1);

/**
 * Slot 3 with quality 7 gives 200307. The last two digits hold the quality, so it has to stay
 * below 100 or ids of neighbouring slots would meet.
 */
const equipmentItem = (slot: number, quality: number) => 200000 + slot * 100 + quality;
/**
 * The top quality of each slot, in slot order: 200109 for the first slot up to 201209 for the
 * last. Settings 100136 and 100140 both use this list.
 */
const bestPieces = slotNumbers.map((slot) => equipmentItem(slot, qualities.length));

/** One row for each slot and quality. */
const eachPiece = <T>(make: (slot: number, quality: number) => T) =>
  slotNumbers.flatMap((slot) => upTo(qualities.length, (quality) => make(slot, quality)));

/**
 * The effect depends on the quality alone, not on the slot: quality 3 gives
 * 30#ATK:150|DEFENSE:75|MAXHP:1200|SPEED:30. The item shares its id with the rows in the two
 * equipment tables.
 */
const pieceItem = (slot: number, quality: number): SourceRow<'ITEMRESOURCE'> => ({
  id: equipmentItem(slot, quality),
  chinaname: slots[slot - 1][1],
  iconBag: `e${slot}_${quality}`,
  itemDescribe: say('从宝箱里敲出来的装备。', 'Knocked right out of a chest.'),
  type: 'EQUIPMENT',
  quality,
  effectValue: `${10 * quality}#ATK:${50 * quality}|DEFENSE:${25 * quality}|MAXHP:${400 * quality}|SPEED:${10 * quality}`,
});

/**
 * The server finds this row by itemId, not by id. It then uses attrType1 to pick the curve for
 * enhancing and attrType2 for extra levels, so 1 and 2 here must match the attrType of the rows
 * that enhancement and extraLevel make.
 */
const piece = (slot: number, quality: number): SourceRow<'EQUIPMENTRESOURCE'> => {
  // Only the first two fields of the slot matter here; the crest's skill and its effect go into
  // the skill table.
  const [equipmentType, name] = slots[slot - 1];
  // Slot 3 with quality 7 gives e3_7. pieceItem and pieceLook build the same name on their own, so
  // the pattern has to change in all three places.
  const icon = `e${slot}_${quality}`;
  // equipmentIconId holds the quality, and the server passes it on to clients as the resMark of
  // the piece. The six icon names and the six names are the same at each position.
  return {
    id: equipmentItem(slot, quality),
    itemId: equipmentItem(slot, quality),
    equipmentIconId: quality,
    equipmentIconId1: icon,
    equipmentIconId2: icon,
    equipmentIconId3: icon,
    equipmentIconId4: icon,
    equipmentIconId5: icon,
    equipmentIconId6: icon,
    name: Array(6).fill(name),
    equipmentType,
    attrType1: 1,
    attrType2: 2,
  };
};

/**
 * Has the id of the matching equipment row, so one number leads to the item, the piece and its
 * look.
 */
const pieceLook = (slot: number, quality: number): SourceRow<'EQUIPMENTSHOWRESOURCE'> => ({
  id: equipmentItem(slot, quality),
  jobId: 1001,
  equipmentType: slots[slot - 1][0],
  equipmentIconId: quality,
  equipName: slots[slot - 1][1],
  equipModel: `e${slot}_${quality}`,
});

/** What a level gives, and the price of the next one. */
const enhancement = (level: number): SourceRow<'EQUIPMENTENHANCERESOURCE'> => ({
  id: 1000 + level,
  type: 1,
  attrType: 1,
  level,
  nextLevel: level + 1,
  consumes: [item(enhanceStone, 2 + level), coins(100 * (level + 1))],
  attrs: [attr('ATK', 4 * level), attr('MAXHP', 30 * level)],
});
/**
 * The second curve, kept apart from the first by type, by attrType and by ids that start at 2000.
 * At level 3 it gives DEFENSE 9 and SPEED 3, and the step to level 4 costs 4 extra stones and 800
 * coins. The row for level 0 gives zeros, but it has to exist because it holds the price of the
 * first step.
 */
const extraLevel = (level: number): SourceRow<'EQUIPMENTENHANCERESOURCE'> => ({
  id: 2000 + level,
  type: 2,
  attrType: 2,
  level,
  nextLevel: level + 1,
  consumes: [item(extraStone, 1 + level), coins(200 * (level + 1))],
  attrs: [attr('DEFENSE', 3 * level), attr('SPEED', level)],
});
/**
 * The last level is included, so a last of 20 makes 21 rows, for levels 0 to 20.
 */
const fromZero = <T>(last: number, make: (level: number) => T) => Array.from({ length: last + 1 }, (_, i) => make(i));

/**
 * Gives 1001 to 1012. The crest rows and the skill rows both call this, which keeps the reference
 * between them intact.
 */
const crestSkill = (slot: number) => 1000 + slot;
/**
 * The tables have one column for each of six kinds of skill owner; filling them alike makes the
 * skill independent of that choice.
 */
const sameForAll = (skill: number) => ({
  spearSkill: skill,
  sausageSkill: skill,
  hammerSkill: skill,
  rabbitSkill: skill,
  angelSkill: skill,
  towerSkill: skill,
});

/**
 * Unlike an enhancement row, which prices the next step, this one holds the price of reaching its
 * own level, so level 0 costs nothing and levels 1 to 5 take 1 + 2 + 3 + 4 + 5 = 15 stones. Ids
 * join slot and level: slot 12 at level 5 is 1205. The two EQUIP attributes count in 1/10000 where
 * the server applies them, so the 2500 at level 5 means a quarter more.
 */
const awakening = (slot: number, awakenLevel: number): SourceRow<'SOULLOOPAWAKENLEVELRESOURCE'> => {
  const [equipmentType] = slots[slot - 1];
  // True for level 5 alone, so exactly one row of each slot is marked as the last.
  const isTop = awakenLevel === topAwakening;
  return {
    id: slot * 100 + awakenLevel,
    equipmentType,
    awakenLevel,
    skillLevel: awakenLevel,
    consume: awakenLevel > 0 ? [item(awakenStone, awakenLevel)] : [], // price of the step to this level
    attrs: [
      attr(`EQUIP_${equipmentType}_FIGHT_ADD`, 500 * awakenLevel),
      attr(`EQUIP_${equipmentType}_RESISTANCE_ADD`, 500 * awakenLevel),
    ],
    baseAttrsType: ['ATK', 'DEFENSE', 'MAXHP', 'SPEED'],
    baseAttrs: Array(4).fill(1000 * awakenLevel),
    isMax: isTop ? 1 : 0,
  };
};

/** By how much a slot raises what its piece gives for battles and against them. */
const slotBonus = (slot: number): SourceRow<'ATTRSHOWRESOURCE'>[] => {
  // The type of the slot is part of the attribute names below, which must be spelled as in the
  // awakening rows that grant them.
  const [equipmentType] = slots[slot - 1];
  // The fields that both rows of a slot share, including the sort number.
  const row = { type: 3, attrType: 1, sort: 1000 + slot };
  // The server's wornAttributes reads 525 + slot and 537 + slot directly, so these ids are fixed
  // in two places. Twelve slots fill 526 to 537 and 538 to 549 without a gap; a thirteenth would
  // make the first range run into the second.
  return [
    {
      ...row,
      id: 525 + slot,
      attr: `EQUIP_${equipmentType}_FIGHT_ADD`,
      attrName: say('部位战斗属性', 'Battle attributes of the slot'),
      str: say('部位战斗属性', 'Battle attributes of the slot'),
    },
    {
      ...row,
      id: 537 + slot,
      attr: `EQUIP_${equipmentType}_RESISTANCE_ADD`,
      attrName: say('部位抗性属性', 'Resistances of the slot'),
      str: say('部位抗性属性', 'Resistances of the slot'),
    },
  ];
};

const passive = 3;

/**
 * Slots open their crests in steps of five levels, from 5 for the necklace to 60 for the pendant.
 * The enhancement table holds both curves, 51 rows for levels 0 to 50 and 21 for levels 0 to 20.
 * Setting 106601 asks for five more awakening stones with each entry: 5, 10, up to 60. The slot
 * names in the texts are written out again instead of being taken from the list, so renaming a
 * slot means changing both.
 */
export default content({
  tables: {
    ITEMRESOURCE: eachPiece(pieceItem),
    EQUIPMENTRESOURCE: eachPiece(piece),
    EQUIPMENTSHOWRESOURCE: eachPiece(pieceLook),
    EQUIPMENTENHANCERESOURCE: [...fromZero(50, enhancement), ...fromZero(20, extraLevel)],
    ATTRSHOWRESOURCE: slotNumbers.flatMap(slotBonus),
    SOULLOOPSKILLRESOURCE: slots.map(([equipmentType], i) => ({
      id: i + 1,
      equipmentType,
      unlockLevel: 5 * (i + 1),
      ...sameForAll(crestSkill(i + 1)),
    })),
    SOULLOOPSKILLLEVELRESOURCE: slots.map(([equipmentType], i) => ({
      id: i + 1,
      equipmentType,
      skillLevel: topCrestLevel,
      isMax: 1,
    })),
    SOULLOOPAWAKENLEVELRESOURCE: slotNumbers.flatMap((slot) =>
      fromZero(topAwakening, (level) => awakening(slot, level)),
    ),
    SOULLOOPAWAKENSKILLRESOURCE: slots.map(([equipmentType], i) => ({
      id: i + 1,
      equipmentType,
      ...sameForAll(awakeningSkill),
    })),
    SKILLRESOURCE: [
      ...slots.map(
        ([, , skillName, effect], i): SourceRow<'SKILLRESOURCE'> => ({
          id: crestSkill(i + 1),
          skillName,
          designerDesc: effect,
          shortdesignerDesc: effect,
          type: passive,
          qSmallIco: `s${i + 1}`,
        }),
      ),
      {
        id: awakeningSkill,
        skillName: say('觉醒之力', 'Awakened Power'),
        designerDesc: say(
          '战斗开始时，全部属性提高@{skillLevel}%',
          'All attributes rise by @{skillLevel}% as a battle begins',
        ),
        shortdesignerDesc: say('全部属性提高@{skillLevel}%', 'All attributes +@{skillLevel}%'),
        type: passive,
        qSmallIco: 's9',
      },
    ],
  },
  values: {
    100136: bestPieces, // rare: never sold without a question
    100137: 50, // level of the pieces in previews
    100138: topCrestLevel, // and their skill level
    100140: bestPieces, // the pieces in previews, by slot
    100501: ['10:flow_1', '20:flow_2', '30:flow_3'], // light over a piece from a level on
    102201: prefixes, // what stands before the name of a piece, by quality
    105001: slots.map(([, name], i) => ({ type: i + 1, value: name })),
    106601: slotNumbers.map((slot) => `${awakenStone}_${5 * slot}`), // to unlock the next awakening
    106602: ['BELT_3', 'PENDANT_6'], // slots that wait for so many unlocked ones
  },
  notices: {
    1000055: [say('这个部位还是空的', 'Nothing here yet'), channels.nearTouch],
    1000092: say('第${0}件装备', 'Gear no. ${0}'),
    1000109: say('这件装备比身上的更好，确定要出售吗？', 'This is better than what you wear. Sell it all the same?'),
    1000114: say('换上后战力会下降，确定要装备吗？', 'This would make you weaker. Wear it all the same?'),
    1000122: say('这是一件稀有装备，确定要出售吗？', 'This is a rare piece. Sell it all the same?'),
    1000201: [say('还没有装备，去开宝箱吧', 'Nothing here yet. Open a chest!'), channels.nearTouch],
    1000212: say('魂环加成', 'Crest bonus'),
    1000213: say('魂环技能 ', 'Crest skill '),
    1000217: say('魂环', 'Crest'),
    1002803: say('对方还没有精英碎片', 'This player has no elite piece yet'),
    1003504: say('对方还没有符文', 'This player has no rune yet'),
  },
  texts: {
    // Equipment slots. In the phone app letters count as wider, so only about five fit.
    141280200: say('项链', 'Chain'),
    141280201: say('左戒', 'Left Ring'),
    141280202: say('右戒', 'Right Ring'),
    141280203: say('主武器', 'Sword'),
    141280204: say('副武器', 'Shield'),
    141280205: say('帽子', 'Hat'),
    141280206: say('衣服', 'Shirt'),
    141280207: say('手套', 'Gloves'),
    141280208: say('裤子', 'Pants'),
    141280209: say('鞋子', 'Shoes'),
    141280212: say('腰带', 'Belt'),
    141280213: say('吊坠', 'Charm'),
    141280210: say('守护', 'Guard'),
    141280211: say('骑行', 'Ride'),
    141280214: say('翅膀', 'Wings'),
    141280215: say('精英', 'Elite'),
    141280216: say('符文', 'Rune'),
    141280217: say('第11件装备', 'Gear no. 11'),
    141280218: say('第12件装备', 'Gear no. 12'),
    14044: say('战甲', 'Suit'),
    13639: say('待开放', 'Soon'),

    // Equipment tips
    13502: say('需要等级：', 'Needs level: '),
    13589: say('${0}级', 'Lv.${0}'),
    13619: say('觉醒${0}', 'Awake ${0}'),
    13527: say('${0}魂环技能', '${0} Crest Skill'),
    13528: say('${1}级·${0}解锁', 'From Lv.${1}, ${0}'),
    13529: say('未解锁', 'Locked:'),
    13530: say('部位${0}', 'Slot ${0}'),
    644200022: '${0}/${1}',
    644200023: say('${0}阶${1}级', 'T${0} Lv.${1}'),
    141280149: say('没有卓越属性', 'No excellent attributes'),
    141280275: say('觉醒加成', 'Awakening Bonus'),
    141280276: say('觉醒技能', 'Awakening Skill'),
    141280277: say('尚未觉醒', 'Not awake yet'),
    141280278: say('觉醒后，这个部位会变得更强', 'This slot grows stronger once it is awake'),
    141280279: say('觉醒${0}级', 'Awakening Lv.${0}'),
    141280280: say('觉醒', 'Awaken'),
    141280281: say('部位战斗属性${0}', 'Battle attributes here ${0}'),
    141280282: say('部位抗性属性${0}', 'Resistances here ${0}'),
    141280292: say('基础${0}', 'Base ${0}'),
    13538: say('突破效果已更新', 'Breakthrough effect changed'),
  },
});
