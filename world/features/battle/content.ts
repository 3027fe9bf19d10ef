/*
 * Declares the game data that fights run on: skills, buffs, monsters, a dungeon, tuning values and
 * the words that go with them. Skill rows name their buffs by id through `always`, and the shared
 * target lists say whom a skill hits and whom its buff reaches; the buff rows hold what happens
 * then. Monster rows hold only shares of what the level rows give. Constants and row makers are
 * exported for code that refers to these rows or adds its own. The content object reads them while
 * the module loads, so they have to stand above it.
 */
import { AttackType } from 'com/game/battleVision/constant/codes';
import { fighterFigure } from '../../content/data/figures';
import { content, type SourceRow, say } from '../../content/declare';
import { effectRows, Fx, flyNameRows } from './looks';
import { hiddenAttributeRows, stateValueRows } from './properties';

/**
 * `challenge` needs a row in DUNGEONRESOURCE for its dungeon type, and this one gets it below
 * through `dungeonRow`. A further type needs a row of its own before a mode can enter it.
 */
export const DUEL_DUNGEON = 14;
/**
 * `challenge` refuses with this notice before it calls `pay`, so a player who is still in a
 * dungeon is charged nothing. The constant is also the key of the text in `notices`, so a changed
 * number carries its text along.
 */
export const STILL_FIGHTING = 990201;
export const REPORT_GONE = 990202;

/**
 * Row ids in SKILLRESOURCE; BATTLESKILLRESOURCE and the monsters' `normalAttackSkillId` point at
 * them too. RISE_AGAIN is also a name in `Buff`, with another number: skill 104 acts at death and
 * gives buff 203, whose row holds the rebirth. Mixing up the two objects would compile, since both
 * hold plain numbers.
 */
export const Skill = {
  SWING: 101,
  FLAME_SLASH: 102,
  HEALING_LIGHT: 103,
  RISE_AGAIN: 104,
  THUNDER: 105,
  FROST_NOVA: 106,
  GUARDIAN_OATH: 107,
  POISON_MIST: 108,
  THROW: 109,
};
/**
 * The order counts as well as the ids, because `monsterInTurn` picks by position. Number 1 gives
 * index 0, the green slime; number 5 gives 5 % 5 - 1 = -1, which `at` reads as the last entry, the
 * slime king; number 6 starts over. The 5 there has to equal the number of entries: with a sixth
 * monster, -1 would reach the new one and the slime king would lose its turn.
 */
export const Monster = { GREEN_SLIME: 2001, RED_SLIME: 2002, RASCAL: 2003, PURPLE_SLIME: 2004, SLIME_KING: 2005 };
/** For modes with many levels: the monsters take turns. */
export const monsterInTurn = (number: number) => Object.values(Monster).at((number % 5) - 1)!;
/**
 * Row ids in EFFECTRESOURCE. A skill that heals, shields or poisons has no strength in its own
 * row; the formula is in the row of its buff. Healing at level 1 is A.ATK * (19 + 1) / 10, twice
 * the attack, which is the 190 + 10 = 200% that the skill's description shows. No skill in these
 * tables gives STARS.
 */
export const Buff = {
  ATTACK_UP: 201,
  HEALING: 202,
  RISE_AGAIN: 203,
  SHIELD: 204,
  POISON: 205,
  STARS: 206,
  STUN: 7000001,
};
export const STAR_SPIRIT = 1;
/** When passive skills and buffs act. */
const Trigger = { OWN_TURN: 4, OWN_TURN_END: 5, DEATH: 20 };

/** The attack that needs no anger, for a near or a far attacker. */
export const normalAttack = (atkType: number) => (atkType === AttackType.NEAR ? Skill.SWING : Skill.THROW);

/**
 * Without `rangeNum` the number of targets has no limit here. These lists are shared by several
 * rows, so a change to one changes the aim of each skill that uses it.
 */
const everyEnemy = [{ side: 'ENEMY' }];
/**
 * The sort decides who is hit and `rangeNum` cuts the list to the first. Both normal attacks and
 * Thunderbolt aim this way.
 */
const nextEnemy = [{ side: 'ENEMY', sortType: 'ROW_ALIVE', sortOrder: 'ASC', rangeNum: 1 }];
const everyFriend = [{ side: 'FRIEND' }];
/**
 * Aims a buff at whoever the skill itself struck, so it belongs to skills that have a
 * `targetCondition`. Thunderbolt picks one enemy through `nextEnemy`, and its stun lands on that
 * same one.
 */
const thoseHit = [{ side: 'ATKTARGET' }];
/**
 * Lets a skill strike others and still strengthen its user: Flame Slash has `everyEnemy` for the
 * damage and this for the buff.
 */
const oneself = [{ side: 'SELF' }];
/**
 * Sorted by the share of health left, not the amount: a friend with 100 of 1000 (10%) comes before
 * one with 50 of 100 (50%).
 */
const weakestFriend = [{ side: 'FRIEND', sortType: 'ATTRIBUTE', sortParam: 'HP_RATE', sortOrder: 'ASC', rangeNum: 1 }];

/**
 * Rates are in 1/10000, so 10000 is certain. The id becomes a string here, and the list has one
 * entry: 201 gives buffId '201'.
 */
const always = (buffId: number) => [{ buffId: String(buffId), triggerRate: '10000' }];

/** The heads are green, blue, purple and red. */
const heads: Record<string, number> = { slime_green: 1, slime_purple: 3, slime_red: 4 };

/** A monster's share of what its level gives, in 1/10000. */
export const monsterRow = (
  id: number,
  name: string,
  figure: Parameters<typeof fighterFigure>[0],
  atkType: number,
  [hp, attack, defense, speed]: number[],
): SourceRow<'OBJECTRESOURCE'> => ({
  id,
  name,
  type: 'MONSTER',
  bossIcon: `beast${heads[figure] ?? 2}`,
  spineId: fighterFigure(figure),
  atkType,
  normalAttackSkillId: normalAttack(atkType),
  hpCoefficient: hp,
  attackCoefficient: attack,
  defenseCoefficient: defense,
  speedCoefficient: speed,
  modelZoom: 100,
  isShowHp: 1,
});

/**
 * What a monster with full shares has at a level; the coefficients of `monsterRow` scale it. At
 * level 10 this gives 2000 health and 200 attack, of which the green slime with 8000 and 9000 gets
 * 1600 and 180. The table below has rows for levels 1 to 100, so a level outside that range finds
 * none.
 */
const monsterLevel = (level: number): SourceRow<'MONSTERLEVELRESOURCE'> => ({
  id: level,
  MAXHP: String(200 * level),
  ATK: String(20 * level),
  DEFENSE: String(10 * level),
  SPEED: String(10 + 2 * level),
});

/** How the fights of a type of dungeon are played. The pause at the end lets the last number be seen. */
export const dungeonRow = (dungeonType: number): SourceRow<'DUNGEONRESOURCE'> => ({
  id: dungeonType,
  dungeonType,
  beginDelay: 300,
  finishDelay: 1000,
  skipRing: 2,
  showSpeed: 1,
  canReplay: 1,
});

/**
 * Base of both normal attacks. It has no `angerCost`, so a fighter can use one at any anger. The
 * ratio is in 1/10000, and the description is shared too: whoever changes 10000 has to change the
 * 100% in both languages.
 */
const attack = {
  type: 2,
  hurtDelay: 300,
  damageBaseAddtionRatio: '10000',
  targetCondition: nextEnemy,
  designerDesc: say('对一名敌人造成100%攻击的伤害', 'Hits one enemy for 100% of your attack'),
};
/**
 * Base of the active skills. Rows spread it first, so their own fields win: Healing Light and
 * Guardian Oath lower the cost to 60. The usual 100 is also the most anger a fighter can hold
 * (value 104501), so lowering that limit alone would put these skills out of reach. It sets no
 * damage and no target, which lets skills that work only through a buff leave both out.
 */
const spell = { type: 1, angerCost: 100, hurtDelay: 500, selfEffect: [Fx.CAST] };

/**
 * A skill's strength is written twice and has to be changed in both places: for the rules in
 * 1/10000 with LV, for the reader in percent with skillLevel. Thunderbolt at level 3 has 14000 + 3
 * * 1000 = 17000 and reads 140 + 3 * 10 = 170%. Poison Mist at level 3 has 4500 + 3 * 500 = 6000
 * in its buff's row and reads 45 + 3 * 5 = 60%. The `${0}` in the texts stands in plain quotes, so
 * it stays in the string as a placeholder; backticks would make TypeScript replace it with 0.
 */
export default content({
  tables: {
    SKILLRESOURCE: [
      { ...attack, id: Skill.SWING, skillName: say('挥击', 'Swing'), targetEffect: [Fx.SLASH] },
      {
        ...attack,
        id: Skill.THROW,
        skillName: say('投掷', 'Throw'),
        targetGroundEffect: [Fx.SMALL_BALL],
        targetEffect: [Fx.HIT],
      },
      {
        ...spell,
        id: Skill.FLAME_SLASH,
        skillName: say('烈焰斩', 'Flame Slash'),
        nameFlyId: 1,
        damageBaseAddtionRatio: '14000+LV*100',
        targetCondition: everyEnemy,
        targetGroundEffect: [Fx.FIREBALL],
        targetEffect: [Fx.FIRE],
        triggerBuff: always(Buff.ATTACK_UP),
        triggerBuffCondition: oneself,
        designerDesc: say(
          '对全体敌人造成@{140+skillLevel}%攻击的伤害，并提高自己的攻击',
          'Hits all enemies for @{140+skillLevel}% of your attack and makes you stronger',
        ),
        qSmallIco: 's2',
      },
      {
        ...spell,
        id: Skill.HEALING_LIGHT,
        skillName: say('治愈之光', 'Healing Light'),
        angerCost: 60,
        nameFlyId: 3,
        triggerBuff: always(Buff.HEALING),
        triggerBuffCondition: weakestFriend,
        designerDesc: say(
          '为伤势最重的队友恢复@{190+skillLevel*10}%攻击的生命',
          'Heals the friend who needs it most by @{190+skillLevel*10}% of your attack',
        ),
        qSmallIco: 's4',
      },
      {
        id: Skill.RISE_AGAIN,
        skillName: say('重生', 'Rise Again'),
        type: 3,
        triggerPoint: Trigger.DEATH,
        nameFlyId: 4,
        triggerParam: '0',
        useTime: '1',
        triggerBuff: always(Buff.RISE_AGAIN),
        triggerBuffCondition: oneself,
        designerDesc: say('倒下时复活一次', 'Gets up once after a fall'),
        qSmallIco: 's9',
      },
      {
        ...spell,
        id: Skill.THUNDER,
        skillName: say('雷霆一击', 'Thunderbolt'),
        nameFlyId: 5,
        damageBaseAddtionRatio: '14000+LV*1000',
        targetCondition: nextEnemy,
        targetEffect: [Fx.THUNDER],
        triggerBuff: always(Buff.STUN),
        triggerBuffCondition: thoseHit,
        designerDesc: say(
          '对一名敌人造成@{140+skillLevel*10}%攻击的伤害，并使其眩晕',
          'Hits one enemy for @{140+skillLevel*10}% of your attack and stuns it',
        ),
        qSmallIco: 's3',
      },
      {
        ...spell,
        id: Skill.FROST_NOVA,
        skillName: say('冰霜新星', 'Frost Nova'),
        nameFlyId: 6,
        damageBaseAddtionRatio: '10000+LV*1000',
        targetCondition: everyEnemy,
        targetGroundEffect: [Fx.ICE_BALL],
        targetEffect: [Fx.FROST],
        designerDesc: say(
          '对全体敌人造成@{100+skillLevel*10}%攻击的伤害',
          'Hits all enemies for @{100+skillLevel*10}% of your attack',
        ),
        qSmallIco: 's5',
      },
      {
        ...spell,
        id: Skill.GUARDIAN_OATH,
        skillName: say('守护誓约', 'Guardian Oath'),
        angerCost: 60,
        nameFlyId: 7,
        triggerBuff: always(Buff.SHIELD),
        triggerBuffCondition: everyFriend,
        designerDesc: say(
          '为全体队友加上@{90+skillLevel*10}%攻击的护盾',
          'Shields all friends from @{90+skillLevel*10}% of your attack',
        ),
        qSmallIco: 's6',
      },
      {
        ...spell,
        id: Skill.POISON_MIST,
        skillName: say('毒雾', 'Poison Mist'),
        nameFlyId: 9,
        triggerBuff: always(Buff.POISON),
        triggerBuffCondition: everyEnemy,
        designerDesc: say(
          '使全体敌人中毒两回合，每回合受到@{45+skillLevel*5}%攻击的伤害',
          'Poison takes @{45+skillLevel*5}% of your attack from all enemies for two rounds',
        ),
        qSmallIco: 's7',
      },
    ],
    EFFECTRESOURCE: [
      {
        id: Buff.ATTACK_UP,
        qBuffName: say('攻击提升', 'Attack up'),
        defType: 'ATTR_FACTOR',
        effectKey: 'ATK_RATE',
        value: '2000+LV*100',
        duration: '2',
        buffKind: 1,
        nameFlyId: 2,
        effectShowid: [Fx.AURA],
      },
      {
        id: Buff.HEALING,
        qBuffName: say('治疗', 'Healing'),
        defType: 'CURE',
        value: 'A.ATK*(19+LV)/10',
        duration: '0',
        triggerTime: '0',
        effectShowid: [Fx.HEAL],
      },
      {
        id: Buff.RISE_AGAIN,
        qBuffName: say('重生', 'Rise Again'),
        defType: 'REBIRTH',
        value: '4000',
        duration: '0',
        triggerTime: '0',
        effectShowid: [Fx.REVIVAL],
      },
      {
        id: Buff.SHIELD,
        qBuffName: say('护盾', 'Shield'),
        defType: 'SHIELD',
        value: 'A.ATK*(9+LV)/10',
        duration: '0',
        triggerTime: '0',
        effectShowid: [Fx.SHIELD],
      },
      {
        id: Buff.POISON,
        qBuffName: say('中毒', 'Poisoned'),
        defType: 'POISON',
        value: '4500+LV*500',
        triggerPoint: Trigger.OWN_TURN,
        duration: '2',
        buffKind: 6,
        effectShowid: [Fx.POISON],
      },
      {
        id: Buff.STUN,
        qBuffName: say('眩晕', 'Stunned'),
        defType: 'DIZZY',
        // It ends with the turn that it takes. The enemy acts last in a ring, so its stun has to outlast that ring.
        triggerPoint: Trigger.OWN_TURN_END,
        triggerTime: '1',
        duration: '2',
        buffKind: 4,
        nameFlyId: 14,
        effectShowid: [Fx.STUN],
      },
      {
        id: Buff.STARS,
        qBuffName: say('星辰', 'Stars'),
        buffUniqueType: 4,
        uniqueBuffLayer: 1,
        surroundEffectId: [Fx.NEW_STAR, Fx.STAR, Fx.STAR_ATTACK, Fx.NEW_STAR],
      },
    ],
    SUMMONRESOURCE: [{ id: STAR_SPIRIT, name: say('星辰之灵', 'Star spirit') }],
    EFFECTSHOWRESOURCE: effectRows,
    BATTLEFLYNUMBERRESOURCE: flyNameRows,
    BATTLESKILLRESOURCE: [
      { id: 1, skills: [Skill.FLAME_SLASH], defaultSkill: Skill.SWING, baseAoeSkill: [Skill.FLAME_SLASH] },
    ],
    ATTRSHOWRESOURCE: hiddenAttributeRows,
    STATEVALUERESOURCE: stateValueRows,
    DUNGEONRESOURCE: [dungeonRow(DUEL_DUNGEON)],
    OBJECTRESOURCE: [
      monsterRow(Monster.GREEN_SLIME, say('绿绿史莱姆', 'Green Slime'), 'slime_green', 2, [8000, 9000, 10000, 10000]),
      monsterRow(Monster.RED_SLIME, say('红角史莱姆', 'Horned Slime'), 'slime_red', 1, [6000, 11000, 10000, 12500]),
      monsterRow(Monster.RASCAL, say('捣蛋鬼', 'Rascal'), 'imp', 2, [4500, 12000, 6000, 7500]),
      monsterRow(Monster.PURPLE_SLIME, say('毒泡史莱姆', 'Toxic Slime'), 'slime_purple', 2, [6000, 9000, 8000, 9000]),
      monsterRow(Monster.SLIME_KING, say('史莱姆王', 'Slime King'), 'slime_king', 1, [10000, 9000, 12000, 6000]),
    ],
    MONSTERLEVELRESOURCE: Array.from({ length: 100 }, (_, i) => monsterLevel(i + 1)),
  },
  values: {
    99603: 'DIZZY,FROZEN,SILENCE', // buffs that control
    99608: 'BLEED,BURN,POISON', // buffs that hurt over time
    99606: 5000, // share of the damage that a counter gives back
    99612: 0.8, // most that defence can take away
    99613: 0.6, // most that a fighter can block
    99614: 0.5, // damage of a blocked hit
    99615: 0.8, // highest chance of a critical hit
    99616: 1.5, // damage of a critical hit
    // Lowest and highest factor of attributes, rates, skills and states.
    99617: 0.5,
    99618: 3,
    99619: 0.5,
    99620: 3,
    99621: 0.5,
    99622: 3,
    99623: 0.5,
    99624: 3,
    99625: 100, // most soul
    104501: 100, // most anger
    200501: 3, // rounds between two hidden weapons
    104600: [3, 2, 1], // ways to get stronger, offered after a defeat
    // Where fighters stand, by station.
    105301: ['1|198_625', '2|198_785', '3|84_535', '4|84_695', '5|84_850'],
    105302: ['1|378_625', '2|378_785', '3|492_535', '4|492_695', '5|492_850'],
    102801: 5000, // share of a hit that can be healed back, in 1/10000; the loop party reads it as a list
  },
  notices: {
    [STILL_FIGHTING]: say('正在战斗中', 'You are still in a fight'),
    [REPORT_GONE]: say('战报已过期', 'That report is kept no longer'),
  },
  texts: {
    13508: say('训练场', 'Training ground'),
    13509: say('世界首领', 'World boss'),
    13510: say('个人首领', 'Personal Boss'),
    13511: say('联盟首领', 'Alliance Boss'),
    13512: say('竞技场', 'Arena'),
    13513: say('试炼塔', 'Trial Tower'),
    13514: say('野外首领', 'Field Boss'),
    13515: say('征途', 'The Long Road'),
    13516: say('元素之战', 'Element battle'),
    13517: say('兽潮', 'Beast Tide'),
    13518: say('切磋', 'Friendly fight'),
    13519: say('联盟战', 'Alliance war'),
    13520: say('副本', 'Dungeon'),
    13521: say('跨服天梯', 'Server Ladder'),
    13522: say('巅峰赛', 'Peak Match'),
    13523: say('冰原挑战', 'Ice Challenge'),
    13524: say('争霸赛', 'Championship'),
    13525: say('测试战斗', 'Test fight'),
    13543: say('未知属性${0}', 'Unknown attribute ${0}'),
    13544: say('冰冻', 'Frozen'),
    13545: say('眩晕', 'Stunned'),
    13546: say('沉默', 'Silenced'),
    13547: say('未知状态${0}', 'Unknown state ${0}'),
    13548: say('随机数：${0}', 'Random numbers: ${0}'),
    13549: say('战斗开始: ${0}${1}', 'The fight begins: ${0}${1}'),
    13550: say('开场', 'Opening'),
    13551: say('${0}协助者：', '${0}Helpers: '),
    13552: say('无', 'None'),
    13577: say('主动技能', 'Active skill'),
    13578: say('普通攻击', 'Normal attack'),
    13579: say('全部攻击', 'Any attack'),
    13580: say('未知攻击${0}', 'Unknown attack ${0}'),
    13875: say('胜利', 'Victory'),
    13876: say('失败', 'Defeat'),
  },
});
