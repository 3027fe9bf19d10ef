/*
 * Builds the tables about the player: levels, career stages, jobs, skins and the attributes that
 * are shown. Short lists and formulas hold the facts, and small functions widen each entry into a
 * row while the module loads. Several numbers follow from positions in those lists, so inserting
 * or moving an entry changes the rows after it. Figures come from `figures`, which also sets how
 * many heroes the skins cover.
 */
import { attr, json, upTo } from '../rows';
import type { SourceRow, SourceTables } from '../tables';
import { heroFigure, heroes } from './figures';

/**
 * Sets both the number of level rows and the end of the range in LEVELSHOWRESOURCE.
 */
export const topLevel = 100;
/**
 * Ten stages of ten levels end exactly at `topLevel`; a change to one of the three numbers calls
 * for a look at the others.
 */
const levelsOfStage = 10;

/** What selling a piece of equipment of a level gives. */
const experienceOf = (level: number) => 10 + 2 * level;

/**
 * `exp` is the yield of one piece times 3 + level, so a level takes that many sales of pieces of
 * its own level. Level 1 needs 12 * 4 = 48, and level 10 needs 30 * 13 = 390.
 */
const level = (level: number): SourceRow<'PLAYERLEVELRESOURCE'> => ({
  id: level,
  exp: experienceOf(level) * (3 + level),
  getExp: [{ type: 'Exp', value: experienceOf(level) }],
  attrs: [
    attr('ATK', 20 + 5 * level),
    attr('DEFENSE', 10 + 3 * level),
    attr('MAXHP', 200 + 40 * level),
    attr('SPEED', 10 + level),
  ],
  specialPowerPrim: 5000,
});

/** The stages of the player's career, each ended by a rebirth. */
const stages = [
  '初出茅庐',
  '见习工匠',
  '熟练工匠',
  '精英工匠',
  '工匠大师',
  '宝箱猎人',
  '传奇猎人',
  '雪国勇士',
  '天选之人',
  '锤之王者',
];
/** Tasks that open the way to a stage. */
const stageTasks: Record<number, number[]> = { 1: [101, 102, 103] };

/**
 * `id` is the position in `stages` and starts at 0: the first stage has the limit 10, the last,
 * with id 9, has 100. The keys of `stageTasks` count the same way, so its key 1 means the second
 * stage, 见习工匠. Stages without an entry get an empty condition.
 */
const stage = (name: string, id: number): SourceRow<'CONVERTCAREERRESOURCE'> => ({
  id,
  name,
  showName: name,
  limit: (id + 1) * levelsOfStage,
  condition: stageTasks[id] ?? [],
});

/** In skins the look of each hero: portrait, figure and figure at the desk. */
const looks = Object.fromEntries(
  heroes.map((_, i) => [
    `spineId${i + 1}`,
    json({ icon: `hero${i + 1}`, spine: heroFigure(i + 1), mainSpine: heroFigure(i + 1) }),
  ]),
);
/**
 * Same column names as in `looks`, but each holds a bare portrait name instead of JSON. Skin 3
 * spreads `looks` and skin 101 spreads this.
 */
const heads = Object.fromEntries(heroes.map((_, i) => [`spineId${i + 1}`, `hero${i + 1}`]));

/**
 * The part of a row that attributes of one group share. `attributeRow` fills in whatever is left
 * out.
 */
interface Attribute {
  /**
   * `attributesOfKind` selects by this number, so moving a form to another kind also changes those
   * lists.
   */
  kind: number;
  /** How its value reads: 1 a number, 3 a percentage. */
  type: number;
  /**
   * Kept as text, as the column expects; without it the cell is an empty text, not 0.
   */
  power?: string;
  /** Counts through the level's special weight. */
  special?: boolean;
  /** How the rules of battle add it up. */
  attrType?: number;
  /**
   * Left out, it becomes 0, whereas a missing `attrType` becomes 1.
   */
  battleAttrType?: number;
}

const base = (power: string): Attribute => ({ kind: 1, type: 1, power });
const battle: Attribute = { kind: 2, type: 3, power: '0.5' };
const resistance: Attribute = { kind: 3, type: 3, power: '0.5' };
const special: Attribute = { kind: 4, type: 3, special: true };
const hidden: Attribute = { kind: 0, type: 3 };
/**
 * Hidden like the others of kind 0, but the only form that departs from both defaults for adding
 * up.
 */
const rate: Attribute = { ...hidden, attrType: 2, battleAttrType: 1 };

/**
 * The order is the display order: ATK gets `sort` 1 and STUN_RATE, twelfth in the list, gets 12.
 * The ids play no part in it.
 */
const attributes: [id: number, attr: string, name: string, form: Attribute][] = [
  [10, 'ATK', '攻击', base('2')],
  [20, 'DEFENSE', '防御', base('2')],
  [30, 'MAXHP', '生命', base('0.2')],
  [40, 'SPEED', '速度', base('4')],
  [11, 'ATK_RATE', '攻击加成', rate],
  [21, 'DEFENSE_RATE', '防御加成', rate],
  [31, 'MAXHP_RATE', '生命加成', rate],
  [41, 'SPEED_RATE', '速度加成', rate],
  [112, 'ATK_REVISE', '攻击修正', hidden],
  [113, 'DEFENSE_REVISE', '防御修正', hidden],
  [114, 'MAXHP_REVISE', '生命修正', hidden],

  [201, 'STUN_RATE', '击晕', battle],
  [202, 'CRI_RATE', '暴击', battle],
  [203, 'DOUBLE_HIT_RATE', '连击', battle],
  [204, 'DODGE_RATE', '闪避', battle],
  [205, 'COUNTER_RATE', '反击', battle],
  [206, 'SUCKBLOOD_ALL', '吸血', battle],
  [211, 'STUN_RATE_RESISTANCE', '抗击晕', resistance],
  [212, 'CRI_RATE_RESISTANCE', '抗暴击', resistance],
  [213, 'DOUBLE_HIT_RATE_RESISTANCE', '抗连击', resistance],
  [214, 'DODGE_RATE_RESISTANCE', '抗闪避', resistance],
  [215, 'COUNTER_RATE_RESISTANCE', '抗反击', resistance],
  [216, 'SUCKBLOOD_ALL_RESISTANCE', '抗吸血', resistance],

  [301, 'CRI_DAMAGE', '暴伤', special],
  [302, 'CRI_DAMAGE_RESISTANCE', '抗暴伤', special],
  [303, 'GET_CURE', '受到治疗', special],
  [304, 'REDUCE_CURE', '降低治疗', special],
  [305, 'GUARD_DAMAGE_ADD', '守护增伤', special],
  [306, 'GUARD_DAMAGE_RESISTANCE', '守护减伤', special],
  [307, 'ESOTERIC_DAMAGE_ADD', '绝技增伤', special],
  [308, 'ESOTERIC_DAMAGE_RESISTANCE', '绝技减伤', special],
  [309, 'BATTLE_ADD', '战斗属性强化', special],
  [310, 'BATTLE_RESISTANCE', '战斗属性弱化', special],
  [311, 'RESIST_ADD', '抗性强化', special],
  [312, 'RESIST_RESISTANCE', '抗性弱化', special],
  [313, 'FINAL_ADD_DAMAGE', '最终增伤', special],
  [314, 'FINAL_REDUCE_DAMAGE', '最终减伤', special],
  [428, 'EXP_PLUS', '经验加成', hidden],

  // Two keys that would otherwise keep the numbers 21 and 40 for themselves.
  [901, 'DEADLY_ATTACK', '致命一击', hidden],
  [902, 'SKILL_HURT_RATE', '技能增伤', hidden],
];

/** What the attributes of pieces do, in a few words for their tips. */
const effects: Record<string, string> = {
  击晕: '让对手停一回合',
  暴击: '打出重重一击',
  连击: '再打一次',
  闪避: '躲开攻击',
  反击: '挨打后还手',
  吸血: '把伤害变成生命',
  抗击晕: '不容易被击晕',
  抗暴击: '不容易被暴击',
  抗连击: '不容易被连击',
  抗闪避: '对手不容易躲开',
  抗反击: '对手不容易还手',
  抗吸血: '对手吸不到血',
};

/**
 * `effects` is looked up by the Chinese name, so 击晕 gets the `name` 让对手停一回合 while `attrName` and
 * `str` keep 击晕. 攻击 has no entry there and uses its own name. Renaming an attribute means renaming
 * its key in `effects` too, or the tip falls back to the bare name.
 */
const attributeRow = (
  [id, attr, name, form]: (typeof attributes)[number],
  index: number,
): SourceRow<'ATTRSHOWRESOURCE'> => ({
  id,
  attr,
  attrName: name,
  name: effects[name] ?? name,
  str: name,
  type: form.type,
  sort: index + 1,
  runeSort: index + 1,
  attrKind: form.kind,
  attrPower: form.power ?? '',
  specialPowerSign: form.special ? 1 : 0,
  attrType: form.attrType ?? 1,
  battleAttrType: form.battleAttrType ?? 0,
});

/** Ids of a kind, as players choose them for the automatic mode. */
export const attributesOfKind = (kind: number) =>
  attributes.filter(([, , , form]) => form.kind === kind).map(([id]) => id);

/**
 * Role 1 names job 1001, and both use the figure of hero 1, so these two rows change together.
 */
export const playerTables: SourceTables = {
  PLAYERLEVELRESOURCE: upTo(topLevel, level),
  LEVELSHOWRESOURCE: [{ id: 1, name: '{0}', trueLv: [1, topLevel], showLv: 0 }],
  CONVERTCAREERRESOURCE: stages.map(stage),
  JOBRESOURCE: [{ id: 1001, name: '冒险者', create: 1, spineId: heroFigure(1), atkType: 1 }],
  ROLERESOURCE: [{ id: 1, job: 1001, modelResourse: String(heroFigure(1)) }],
  DISGUISERESOURCE: [
    { id: 3, type: 1, subtype: 1, name: '工作服', quality: 1, icon: 'hero1', dec: '穿得最久的那一件', ...looks },
    { id: 101, type: 2, subtype: 1, name: '自己的样子', quality: 1, dec: '还是自己最好看', ...heads },
    { id: 201, type: 3, subtype: 1, name: '初出茅庐', quality: 1, icon: 'title_1', dec: '每段冒险都从这里开始' },
  ],
  ATTRSHOWRESOURCE: attributes.map(attributeRow),
  PRIVILEGERESOURCEE: [
    { id: 1, arenaChallgeExtra: 2, presonBossSweep: 1, privilegeAdCd: 1, multipleCost: 1 },
    { id: 2, arenaChallgeExtra: 3, presonBossSweep: 1, privilegeAdCd: 1, present: 1, autoGather: 1, forestNum: 2 },
  ],
};
