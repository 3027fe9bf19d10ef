/*
 * Builds the rows for equipment out of twelve slots and nine qualities: each piece as item, as
 * gear and as look, and the ways to strengthen a slot. Slots and qualities are numbered from 1 by
 * their place in the lists, so a change of order gives existing ids another meaning. Small helpers
 * make one or two rows each, and the tables at the end run them over slots, qualities or levels.
 * Rows that belong together find each other because they take their ids from the same helper.
 */
import { attr, coins, item, json, upTo } from '../rows';
import type { SourceRow, SourceTables } from '../tables';
import { awakenStone, enhanceStone, extraStone } from './items';

/** The pieces that a player wears, in the order of the slot numbers, with the skill of their crest. */
const slots: [slot: string, name: string, skill: string, effect: string][] = [
  ['NECKLACE', '项链', '心灵之光', '受到的治疗提高'],
  ['LEFTRING', '左戒', '火花', '攻击时有机会点燃对手'],
  ['RIGHTRING', '右戒', '坚守', '受到的伤害降低'],
  ['LEFTWEAPON', '主武器', '重击', '普通攻击的伤害提高'],
  ['RIGHTWEAPON', '副武器', '闪电', '连击的伤害提高'],
  ['HAT', '帽子', '冷静', '被击晕的机会降低'],
  ['CLOTHES', '衣服', '生机', '每回合恢复生命'],
  ['GLOVE', '手套', '灵巧', '连击的机会提高'],
  ['PANTS', '裤子', '勇气', '生命越低，攻击越高'],
  ['SHOES', '鞋子', '疾风', '闪避的机会提高'],
  ['BELT', '腰带', '专注', '暴击的机会提高'],
  ['PENDANT', '吊坠', '好运', '反击的机会提高'],
];
const qualities = ['朴素的', '结实的', '精致的', '稀有的', '史诗的', '传说的', '神话的', '永恒的', '至尊的'];
/**
 * Gives '1_朴素的' up to '9_至尊的', with the quality in front.
 */
const prefixes = qualities.map((prefix, i) => `${i + 1}_${prefix}`);

const topCrestLevel = 9;
const topAwakening = 5;
/**
 * All slots share this one skill. Its id has to stay clear of the crest skills, which take 1001 to
 * 1012.
 */
const awakeningSkill = 1021;
const slotNumbers = slots.map((_, i) => i + 1);

/**
 * Slot 12 with quality 9 gives 201209. The quality has two digits, so the ids of one slot stay
 * apart from those of the next up to quality 99.
 */
const equipmentItem = (slot: number, quality: number) => 200000 + slot * 100 + quality;
/**
 * Runs from 200109 to 201209, in the order of the slots.
 */
const bestPieces = slotNumbers.map((slot) => equipmentItem(slot, qualities.length));

/** One row for each slot and quality. */
const eachPiece = <T>(make: (slot: number, quality: number) => T) =>
  slotNumbers.flatMap((slot) => upTo(qualities.length, (quality) => make(slot, quality)));

/**
 * The effect text grows with the quality: quality 2 gives
 * '20#ATK:100|DEFENSE:50|MAXHP:800|SPEED:20'. The icon carries slot and quality, so each piece has
 * a picture of its own.
 */
const pieceItem = (slot: number, quality: number): SourceRow<'ITEMRESOURCE'> => ({
  id: equipmentItem(slot, quality),
  chinaname: slots[slot - 1][1],
  iconBag: `e${slot}_${quality}`,
  itemDescribe: '从宝箱里敲出来的装备。',
  type: 'EQUIPMENT',
  quality,
  effectValue: `${10 * quality}#ATK:${50 * quality}|DEFENSE:${25 * quality}|MAXHP:${400 * quality}|SPEED:${10 * quality}`,
});

/**
 * Gear and item have the same id, so one number leads to both rows. The attribute types 1 and 2
 * are those that the two kinds of enhancement below carry as attrType. All six icons and all six
 * names are alike.
 */
const piece = (slot: number, quality: number): SourceRow<'EQUIPMENTRESOURCE'> => {
  const [equipmentType, name] = slots[slot - 1];
  const icon = `e${slot}_${quality}`;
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
 * The look takes the number of the piece as well, and looks are made for job 1001 only.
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
 * These ids start at 2000, clear of the first kind, which takes 1000 to 1050. A row holds the
 * price of the step after it: level 0 gives nothing itself and asks for 1 stone and 200 coins to
 * reach level 1.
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
 * The last level is included, so 50 makes 51 rows. Enhancements need the row for level 0, because
 * it holds the price of the first step.
 */
const fromZero = <T>(last: number, make: (level: number) => T) => Array.from({ length: last + 1 }, (_, i) => make(i));

/**
 * Slot 1 has skill 1001 and slot 12 has 1012. The skill rows and the slots that refer to them both
 * use this, so they cannot drift apart.
 */
const crestSkill = (slot: number) => 1000 + slot;
/**
 * Fills the six skill columns alike, so the skill does not depend on which of them is read.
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
 * The id leaves two digits for the level: slot 11 at level 5 has 1105. That row gives 2500 to each
 * of the slot's two attributes and 5000 to each of the four basic ones, while level 0 costs and
 * gives nothing.
 */
const awakening = (slot: number, awakenLevel: number): SourceRow<'SOULLOOPAWAKENLEVELRESOURCE'> => {
  const [equipmentType] = slots[slot - 1];
  // Compared with the constant that also ends the rows, so the mark for the last level moves along
  // when that constant changes.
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
  const [equipmentType] = slots[slot - 1];
  const row = { type: 3, attrType: 1, sort: 1000 + slot };
  // The first row of the twelve slots takes the ids 526 to 537, the second 538 to 549. The two
  // bases have to lie at least as far apart as there are slots, for a thirteenth would make 538
  // twice. The attribute names must be spelled as in the awakening rows, which hand out their
  // values.
  return [
    { ...row, id: 525 + slot, attr: `EQUIP_${equipmentType}_FIGHT_ADD`, attrName: '部位战斗属性', str: '部位战斗属性' },
    {
      ...row,
      id: 537 + slot,
      attr: `EQUIP_${equipmentType}_RESISTANCE_ADD`,
      attrName: '部位抗性属性',
      str: '部位抗性属性',
    },
  ];
};

const passive = 3;

/**
 * Slots unlock their crest at 5, 10 and so on up to 60. Each has a single row for the skill level,
 * at 9 and marked as the last, so the descriptions, which double the level, come to 18%. The
 * stones to unlock an awakening rise with the slot number too, from 5 to 60.
 */
export const equipmentTables: SourceTables = {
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
  SOULLOOPAWAKENLEVELRESOURCE: slotNumbers.flatMap((slot) => fromZero(topAwakening, (level) => awakening(slot, level))),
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
        designerDesc: `${effect}@{skillLevel*2}%`,
        shortdesignerDesc: `${effect}@{skillLevel*2}%`,
        type: passive,
        qSmallIco: `s${i + 1}`,
      }),
    ),
    {
      id: awakeningSkill,
      skillName: '觉醒之力',
      designerDesc: '战斗开始时，全部属性提高@{skillLevel}%',
      shortdesignerDesc: '全部属性提高@{skillLevel}%',
      type: passive,
      qSmallIco: 's9',
    },
  ],
  CONFIGVALUE: [
    { id: 100136, content: json(bestPieces) }, // rare: never sold without a question
    { id: 100137, content: '50' }, // level of the pieces in previews
    { id: 100138, content: String(topCrestLevel) }, // and their skill level
    { id: 100140, content: json(bestPieces) }, // the pieces in previews, by slot
    { id: 100501, content: json(['10:flow_1', '20:flow_2', '30:flow_3']) }, // light over a piece from a level on
    { id: 102201, content: json(prefixes) }, // what stands before the name of a piece, by quality
    { id: 105001, content: json(slots.map(([, name], i) => ({ type: i + 1, value: name }))) },
    { id: 106601, content: json(slotNumbers.map((slot) => `${awakenStone}_${5 * slot}`)) }, // to unlock the next awakening
    { id: 106602, content: json(['BELT_3', 'PENDANT_6']) }, // slots that wait for so many unlocked ones
  ],
};
