/*
 * Declares how players grow: the levels with what they need and give, the stages they are grouped
 * into, and the attributes that everything else refers to by number. Small builders turn these
 * lists into table rows, and `content` receives the rows at the end with the values and notices.
 * `attributes` is the one source for its table and for `attributesOfKind`, so a change there
 * reaches both the client's tables and the sums in `attributes.ts`. A stage's number is its place
 * in `stages`, counted from 0.
 */
import { heroFigure } from '../../content/data/figures';
import { attr, content, type SourceRow, say, upTo } from '../../content/declare';
import { inChinese } from '../../content/say';

/**
 * The level rows, the range in LEVELSHOWRESOURCE and value 106401 follow from it. The stages do
 * not: ten of them with `levelsOfStage` levels each have to reach it.
 */
export const topLevel = 100;
/**
 * Ten stages of 10 levels end at level 100. For a level above the last limit, `stageOf` in
 * `server.ts` finds no stage and falls back to 0.
 */
export const levelsOfStage = 10;

/** What selling a piece of equipment of a level gives. */
const experienceOf = (level: number) => 10 + 2 * level;

/**
 * A level takes as much experience as selling `level + 3` pieces of that level gives: 12 * 4 = 48
 * at level 1, 30 * 13 = 390 at level 10. `specialPowerPrim` is in 1/10000, so 5000 lets a special
 * attribute count half its value in the battle score.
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
export const stages = [
  say('初出茅庐', 'Newcomer'),
  say('见习工匠', 'Apprentice'),
  say('熟练工匠', 'Journeyman'),
  say('精英工匠', 'Craftsman'),
  say('工匠大师', 'Master Craftsman'),
  say('宝箱猎人', 'Chest Hunter'),
  say('传奇猎人', 'Legendary Hunter'),
  say('雪国勇士', 'Hero of the Snow'),
  say('天选之人', 'The Chosen One'),
  say('锤之王者', 'King of Hammers'),
];
/** Tasks that open the way to a stage. */
const stageTasks: Record<number, number[]> = { 1: [101, 102, 103] };

/**
 * `limit` is the highest level of the stage: 10 for stage 0, 20 for stage 1, 100 for stage 9. A
 * player stays at it until a rebirth leads on. Stages without an entry in `stageTasks` get an
 * empty condition.
 */
const stage = (name: string, id: number): SourceRow<'CONVERTCAREERRESOURCE'> => ({
  id,
  name,
  showName: name,
  limit: (id + 1) * levelsOfStage,
  condition: stageTasks[id] ?? [],
});

/**
 * What rows of the same sort have in common, so that the list below gives only number, key, name
 * and form. Kinds 1 to 4 match the headings in value 52602; kind 0 has no heading there.
 */
interface Attribute {
  kind: number;
  /** How its value reads: 1 a number, 3 a percentage. */
  type: number;
  /**
   * Weight of one unit in the battle score, as text because the table holds it so; `battleScore`
   * turns it into a number.
   */
  power?: string;
  /** Counts through the level's special weight. */
  special?: boolean;
  /** How the rules of battle add it up. */
  attrType?: number;
  /**
   * Only the rates set this and `attrType`; `attributeRow` fills in 0 and 1 for the others.
   */
  battleAttrType?: number;
}

/**
 * The weight differs for each base attribute because their sizes do: 100 health at 0.2 counts 20,
 * as much as 10 attack at 2.
 */
const base = (power: string): Attribute => ({ kind: 1, type: 1, power });
/**
 * A value of 200 adds 100 to the battle score; resistances weigh the same.
 */
const battle: Attribute = { kind: 2, type: 3, power: '0.5' };
const resistance: Attribute = { kind: 3, type: 3, power: '0.5' };
/**
 * Has no weight of its own: `battleScore` takes `specialPowerPrim` of the player's level instead,
 * so a value of 200 adds 100 there too.
 */
const special: Attribute = { kind: 4, type: 3, special: true };
/**
 * Kind 0 keeps these out of the lists that `attributesOfKind` gives for kinds 1 to 4.
 */
const hidden: Attribute = { kind: 0, type: 3 };
/**
 * A rate works through its base attribute: with ATK 100 and ATK_RATE 500, `finalAttributes` makes
 * 100 * 1.05 = 105.
 */
const rate: Attribute = { ...hidden, attrType: 2, battleAttrType: 1 };

/**
 * The numbers carry meaning: a rate stands one above its base attribute, 11 beside 10, because
 * `finalAttributes` looks for it at `key + 1`. Keys have to be unique, since `readAttributes` maps
 * them to numbers and a second one would replace the first. The order of the rows is the order of
 * display, so a row put in between moves the later ones down.
 */
const attributes: [id: number, attr: string, name: string, form: Attribute][] = [
  [10, 'ATK', say('攻击', 'Attack'), base('2')],
  [20, 'DEFENSE', say('防御', 'Defence'), base('2')],
  [30, 'MAXHP', say('生命', 'Health'), base('0.2')],
  [40, 'SPEED', say('速度', 'Speed'), base('4')],
  [11, 'ATK_RATE', say('攻击加成', 'Attack bonus'), rate],
  [21, 'DEFENSE_RATE', say('防御加成', 'Defence bonus'), rate],
  [31, 'MAXHP_RATE', say('生命加成', 'Health bonus'), rate],
  [41, 'SPEED_RATE', say('速度加成', 'Speed bonus'), rate],
  [112, 'ATK_REVISE', say('攻击修正', 'Attack revision'), hidden],
  [113, 'DEFENSE_REVISE', say('防御修正', 'Defence revision'), hidden],
  [114, 'MAXHP_REVISE', say('生命修正', 'Health revision'), hidden],

  [201, 'STUN_RATE', say('击晕', 'Stun'), battle],
  [202, 'CRI_RATE', say('暴击', 'Critical hit'), battle],
  [203, 'DOUBLE_HIT_RATE', say('连击', 'Combo'), battle],
  [204, 'DODGE_RATE', say('闪避', 'Dodge'), battle],
  [205, 'COUNTER_RATE', say('反击', 'Counter'), battle],
  [206, 'SUCKBLOOD_ALL', say('吸血', 'Drain'), battle],
  [211, 'STUN_RATE_RESISTANCE', say('抗击晕', 'Stun resistance'), resistance],
  [212, 'CRI_RATE_RESISTANCE', say('抗暴击', 'Critical resistance'), resistance],
  [213, 'DOUBLE_HIT_RATE_RESISTANCE', say('抗连击', 'Combo resistance'), resistance],
  [214, 'DODGE_RATE_RESISTANCE', say('抗闪避', 'Dodge resistance'), resistance],
  [215, 'COUNTER_RATE_RESISTANCE', say('抗反击', 'Counter resistance'), resistance],
  [216, 'SUCKBLOOD_ALL_RESISTANCE', say('抗吸血', 'Drain resistance'), resistance],

  [301, 'CRI_DAMAGE', say('暴伤', 'Critical damage'), special],
  [302, 'CRI_DAMAGE_RESISTANCE', say('抗暴伤', 'Critical damage resistance'), special],
  [303, 'GET_CURE', say('受到治疗', 'Healing received'), special],
  [304, 'REDUCE_CURE', say('降低治疗', 'Healing weakened'), special],
  [305, 'GUARD_DAMAGE_ADD', say('守护增伤', 'Guardian damage'), special],
  [306, 'GUARD_DAMAGE_RESISTANCE', say('守护减伤', 'Guardian protection'), special],
  [307, 'ESOTERIC_DAMAGE_ADD', say('绝技增伤', 'Master-skill damage'), special],
  [308, 'ESOTERIC_DAMAGE_RESISTANCE', say('绝技减伤', 'Master-skill protection'), special],
  [309, 'BATTLE_ADD', say('战斗属性强化', 'Stronger battle attributes'), special],
  [310, 'BATTLE_RESISTANCE', say('战斗属性弱化', "Weaker rivals' battle attributes"), special],
  [311, 'RESIST_ADD', say('抗性强化', 'Stronger resistances'), special],
  [312, 'RESIST_RESISTANCE', say('抗性弱化', "Weaker rivals' resistances"), special],
  [313, 'FINAL_ADD_DAMAGE', say('最终增伤', 'Final damage'), special],
  [314, 'FINAL_REDUCE_DAMAGE', say('最终减伤', 'Final protection'), special],
  [428, 'EXP_PLUS', say('经验加成', 'Experience bonus'), hidden],

  // Two keys that would otherwise keep the numbers 21 and 40 for themselves.
  [901, 'DEADLY_ATTACK', say('致命一击', 'Deadly blow'), hidden],
  [902, 'SKILL_HURT_RATE', say('技能增伤', 'Skill damage'), hidden],
];

/** What the attributes of pieces do, in a few words for their tips. */
const effects: Record<string, string> = {
  STUN_RATE: say('让对手停一回合', 'Rivals lose a turn'),
  CRI_RATE: say('打出重重一击', 'A heavy blow'),
  DOUBLE_HIT_RATE: say('再打一次', 'Strikes again'),
  DODGE_RATE: say('躲开攻击', 'Dodges attacks'),
  COUNTER_RATE: say('挨打后还手', 'Strikes back'),
  SUCKBLOOD_ALL: say('把伤害变成生命', 'Damage heals you'),
  STUN_RATE_RESISTANCE: say('不容易被击晕', 'Harder to stun'),
  CRI_RATE_RESISTANCE: say('不容易被暴击', 'Harder to crit'),
  DOUBLE_HIT_RATE_RESISTANCE: say('不容易被连击', 'Fewer second hits'),
  DODGE_RATE_RESISTANCE: say('对手不容易躲开', 'Harder to dodge'),
  COUNTER_RATE_RESISTANCE: say('对手不容易还手', 'Fewer strikes back'),
  SUCKBLOOD_ALL_RESISTANCE: say('对手吸不到血', 'Rivals heal less'),
};

/** The English of the short names, for columns that are as wide as three Chinese characters. */
const shortNames: Record<string, string> = {
  ATK: 'Atk.',
  MAXHP: 'HP',
  DEFENSE: 'Def.',
  CRI_RATE: 'Crit',
  STUN_RATE_RESISTANCE: 'Stun res.',
  CRI_RATE_RESISTANCE: 'Crit res.',
  DOUBLE_HIT_RATE_RESISTANCE: 'Combo res.',
  DODGE_RATE_RESISTANCE: 'Dodge res.',
  COUNTER_RATE_RESISTANCE: 'Counter res.',
  SUCKBLOOD_ALL_RESISTANCE: 'Drain res.',
};

/**
 * `name` holds the effect where there is one, while `attrName` keeps the plain name. `str` joins
 * the Chinese part of the name with the short English one, so only the English gets shorter. Both
 * sort numbers start at 1.
 */
const attributeRow = (
  [id, attr, name, form]: (typeof attributes)[number],
  index: number,
): SourceRow<'ATTRSHOWRESOURCE'> => ({
  id,
  attr,
  attrName: name,
  name: effects[attr] ?? name,
  str: shortNames[attr] ? say(inChinese(name), shortNames[attr]) : name,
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
 * `stages.map(stage)` passes the index as the id, so the first stage is 0, which is also the
 * `rebirth` of a fresh player. The role and the job refer to each other by 1001, and both use the
 * same figure.
 */
export default content({
  tables: {
    PLAYERLEVELRESOURCE: upTo(topLevel, level),
    LEVELSHOWRESOURCE: [{ id: 1, name: '{0}', trueLv: [1, topLevel], showLv: 0 }],
    CONVERTCAREERRESOURCE: stages.map(stage),
    JOBRESOURCE: [{ id: 1001, name: say('冒险者', 'Adventurer'), create: 1, spineId: heroFigure(1), atkType: 1 }],
    ROLERESOURCE: [{ id: 1, job: 1001, modelResourse: String(heroFigure(1)) }],
    ATTRSHOWRESOURCE: attributes.map(attributeRow),
  },
  values: {
    106401: topLevel,
    52602: say(
      '1_基础属性,2_战斗属性,3_战斗抗性,4_特殊属性',
      '1_Base attributes,2_Battle attributes,3_Resistances,4_Special attributes',
    ), // headings of the attribute kinds
    100712: ['1_100_9000', '100_100000_8000'], // "from_to_rate": decay of very high scores, in 100 millions and 1/10000
    5004: 30, // level at which the game asks for a rating
    98702: 0, // 1 hides the effects of skills until the player decides
    98703: 20, // level from which that switch is offered
  },
  notices: {
    30005: say('需要达到${0}级', 'You need Lv.${0}'),
    1004301: say('可以晋升啦！', 'Promotion!'),
    1004304: say('你已经站上了顶峰', 'You stand at the very top'),
    1004305: say('你的锤子越来越稳了，准备好晋升了吗？', 'Your hammer grows steadier every day. Ready for promotion?'),
    1004306: say(
      '每一位英雄都要走自己的路。想晋升就来找我吧！',
      'Every hero goes their own way. Come to me when you want a promotion!',
    ),
    1004504: say('经验加成${0}', 'Experience +${0}'),
  },
});
