/*
 * Holds the rows for battles: skills, the buffs they set off, what is shown for them, monsters
 * with their levels, and the numbers that limit a fight. Skills name their buffs by id, and skills
 * and buffs name the effects to show. A monster draws on two rows, one with what its level gives
 * and one with its shares of that. The ids are written by hand, so a changed id has to change in
 * each row that names it.
 */
import { json } from '../rows';
import type { SourceRow, SourceTables } from '../tables';
import { fighterFigure } from './figures';

/**
 * Without a sort order and a rangeNum the condition covers the whole side, as the blow of skill
 * 102 needs.
 */
const everyEnemy = [{ side: 'ENEMY' }];
/**
 * Sorted by ROW_ALIVE and cut to one, the side is reduced to a single enemy for the plain strike.
 */
const nextEnemy = [{ side: 'ENEMY', sortType: 'ROW_ALIVE', sortOrder: 'ASC', rangeNum: 1 }];
const oneself = [{ side: 'SELF' }];
/**
 * Rising HP_RATE puts the friend with the smallest share of health first, and rangeNum keeps only
 * that one. Sorting by plain HP would instead favour fighters whose full health is low.
 */
const weakestFriend = [{ side: 'FRIEND', sortType: 'ATTRIBUTE', sortParam: 'HP_RATE', sortOrder: 'ASC', rangeNum: 1 }];

/**
 * Rates count in 1/10000, so 10000 is certain. The number has to be the id of a row in
 * EFFECTRESOURCE.
 */
const always = (buffId: number) => [{ buffId: String(buffId), triggerRate: '10000' }];

/** A monster's share of what its level gives, in 1/10000. */
const monster = (
  id: number,
  name: string,
  figure: Parameters<typeof fighterFigure>[0],
  atkType: number,
  [hp, attack, defense, speed]: number[],
): SourceRow<'OBJECTRESOURCE'> => ({
  id,
  name,
  type: 'MONSTER',
  bossIcon: `beast${(id % 4) + 1}`,
  spineId: fighterFigure(figure),
  atkType,
  normalAttackSkillId: 101,
  hpCoefficient: hp,
  attackCoefficient: attack,
  defenseCoefficient: defense,
  speedCoefficient: speed,
  modelZoom: 100,
  isShowHp: 1,
});

/**
 * Values grow in a straight line, and speed alone has a fixed part: level 10 gives 2000 MAXHP, 200
 * ATK, 100 DEFENSE and 30 SPEED. With its share of 8000, monster 2001 gets 1600 of that health.
 * Rows are made for the levels 1 to 100.
 */
const monsterLevel = (level: number): SourceRow<'MONSTERLEVELRESOURCE'> => ({
  id: level,
  MAXHP: String(200 * level),
  ATK: String(20 * level),
  DEFENSE: String(10 * level),
  SPEED: String(10 + 2 * level),
});

/**
 * Both dungeons spread this in, so a change here reaches the two of them.
 */
const fight = { beginDelay: 300, finishDelay: 1000, skipRing: 2, showSpeed: 1, canReplay: 1 };

/**
 * A skill's formula and its description must change together: at level 5, skill 102 has 14000 +
 * 500 = 14500 in 1/10000, and its text shows 140 + 5 = 145%. The limits of factors take pairs of
 * ids, from 99617 with 99618 to 99623 with 99624, which ends just before 99625. The second list of
 * stations mirrors the first at the same heights: the two x of a station add up to 576, as in 200
 * + 376 and 90 + 486.
 */
export const battleTables: SourceTables = {
  SKILLRESOURCE: [
    {
      id: 101,
      skillName: '挥击',
      type: 2,
      hurtDelay: 300,
      damageBaseAddtionRatio: '10000',
      targetCondition: nextEnemy,
      designerDesc: '对一名敌人造成100%攻击的伤害',
    },
    {
      id: 102,
      skillName: '烈焰斩',
      type: 1,
      angerCost: 100,
      hurtDelay: 500,
      nameFlyId: 1,
      damageBaseAddtionRatio: '14000+LV*100',
      targetCondition: everyEnemy,
      targetGroundEffect: [12],
      triggerBuff: always(201),
      triggerBuffCondition: oneself,
      designerDesc: '对全部敌人造成@{140+skillLevel}%攻击的伤害，并提高自己的攻击',
      qSmallIco: 's2',
    },
    {
      id: 103,
      skillName: '治愈之光',
      type: 1,
      angerCost: 60,
      hurtDelay: 400,
      triggerBuff: always(202),
      triggerBuffCondition: weakestFriend,
      designerDesc: '治疗伤得最重的伙伴',
      qSmallIco: 's4',
    },
    {
      id: 104,
      skillName: '重生',
      type: 3,
      triggerPoint: 20,
      triggerParam: '0',
      useTime: '1',
      triggerBuff: always(203),
      triggerBuffCondition: oneself,
      designerDesc: '倒下时复活一次',
      qSmallIco: 's9',
    },
  ],
  EFFECTRESOURCE: [
    {
      id: 201,
      qBuffName: '攻击提升',
      defType: 'ATTR_FACTOR',
      effectKey: 'ATK_RATE',
      value: '2000+LV*100',
      duration: '2',
      buffKind: 1,
      nameFlyId: 2,
      effectShowid: [13],
    },
    {
      id: 202,
      qBuffName: '治疗',
      defType: 'CURE',
      value: 'A.ATK*2',
      duration: '0',
      triggerTime: '0',
      effectShowid: [14],
    },
    {
      id: 203,
      qBuffName: '重生',
      defType: 'REBIRTH',
      value: '4000',
      duration: '0',
      triggerTime: '0',
      effectShowid: [15],
    },
    { id: 7000001, qBuffName: '眩晕', defType: 'DIZZY', duration: '1', triggerTime: '' },
  ],
  EFFECTSHOWRESOURCE: [
    { id: 12, resPath: 'ball', scale: '1', ballType: 1, ballSpeed: 1 },
    { id: 13, resPath: 'aura', scale: '1' },
    { id: 14, resPath: 'heal', scale: '1' },
    { id: 15, resPath: 'revival', scale: '1' },
  ],
  BATTLEFLYNUMBERRESOURCE: [
    { id: 1, type: 2, displayType: 2, imgName: 'skill_1', scale: 100, duration: 1000 },
    { id: 2, type: 1, displayType: 1, imgName: 'buff_1', scale: 100, duration: 1000 },
  ],
  BATTLESKILLRESOURCE: [{ id: 1, skills: [102], defaultSkill: 101, baseAoeSkill: [102] }],
  STATEVALUERESOURCE: ['HP_RATE', 'HP', 'ANGER'].map((attr, i) => ({ id: i + 1, attr, type: 3 })),
  DUNGEONRESOURCE: [
    { id: 1, dungeonType: 8, ...fight },
    { id: 2, dungeonType: 14, ...fight },
  ],
  OBJECTRESOURCE: [
    monster(2001, '绿绿史莱姆', 'slime_green', 2, [8000, 9000, 10000, 10000]),
    monster(2002, '红角史莱姆', 'slime_red', 1, [6000, 11000, 10000, 12500]),
    monster(2003, '捣蛋鬼', 'imp', 2, [4500, 12000, 6000, 7500]),
  ],
  MONSTERLEVELRESOURCE: Array.from({ length: 100 }, (_, i) => monsterLevel(i + 1)),
  CONFIGVALUE: [
    { id: 99603, content: 'DIZZY,FROZEN,SILENCE' }, // buffs that control
    { id: 99608, content: 'BLEED,BURN,POISON' }, // buffs that hurt over time
    { id: 99606, content: '5000' }, // share of the damage that a counter gives back
    { id: 99612, content: '0.8' }, // most that defence can take away
    { id: 99613, content: '0.6' }, // most that a fighter can block
    { id: 99614, content: '0.5' }, // damage of a blocked hit
    { id: 99615, content: '0.8' }, // highest chance of a critical hit
    { id: 99616, content: '1.5' }, // damage of a critical hit
    // Lowest and highest factor of attributes, rates, skills and states.
    ...[99617, 99619, 99621, 99623].flatMap((id) => [
      { id, content: '0.5' },
      { id: id + 1, content: '3' },
    ]),
    { id: 99625, content: '100' }, // most soul
    { id: 104501, content: '100' }, // most anger
    { id: 200501, content: '3' }, // rounds between two hidden weapons
    { id: 104600, content: json([3, 2, 1]) }, // ways to get stronger, offered after a defeat
    // Where fighters stand, by station.
    { id: 105301, content: json(['1|200_560', '2|200_700', '3|90_490', '4|90_630', '5|90_770']) },
    { id: 105302, content: json(['1|376_560', '2|376_700', '3|486_490', '4|486_630', '5|486_770']) },
  ],
};
