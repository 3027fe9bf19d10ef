import { fighterFigure } from '../../content/data/figures';
import { content, say, type SourceRow } from '../../content/declare';
import { effectRows, flyNameRows } from './looks';

const everyEnemy = [{ side: 'ENEMY' }];
const nextEnemy = [{ side: 'ENEMY', sortType: 'ROW_ALIVE', sortOrder: 'ASC', rangeNum: 1 }];
const oneself = [{ side: 'SELF' }];
const weakestFriend = [{ side: 'FRIEND', sortType: 'ATTRIBUTE', sortParam: 'HP_RATE', sortOrder: 'ASC', rangeNum: 1 }];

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

const monsterLevel = (level: number): SourceRow<'MONSTERLEVELRESOURCE'> => ({
  id: level,
  MAXHP: String(200 * level),
  ATK: String(20 * level),
  DEFENSE: String(10 * level),
  SPEED: String(10 + 2 * level),
});

const fight = { beginDelay: 300, finishDelay: 1000, skipRing: 2, showSpeed: 1, canReplay: 1 };

export default content({
  tables: {
    SKILLRESOURCE: [
      {
        id: 101,
        skillName: say('挥击', 'Swing'),
        type: 2,
        hurtDelay: 300,
        damageBaseAddtionRatio: '10000',
        targetCondition: nextEnemy,
        designerDesc: say('对一名敌人造成100%攻击的伤害', 'Hits one enemy for 100% of your attack'),
      },
      {
        id: 102,
        skillName: say('烈焰斩', 'Flame Slash'),
        type: 1,
        angerCost: 100,
        hurtDelay: 500,
        nameFlyId: 1,
        damageBaseAddtionRatio: '14000+LV*100',
        targetCondition: everyEnemy,
        targetGroundEffect: [12],
        triggerBuff: always(201),
        triggerBuffCondition: oneself,
        designerDesc: say(
          '对全部敌人造成@{140+skillLevel}%攻击的伤害，并提高自己的攻击',
          'Hits all enemies for @{140+skillLevel}% of your attack and makes you stronger',
        ),
        qSmallIco: 's2',
      },
      {
        id: 103,
        skillName: say('治愈之光', 'Healing Light'),
        type: 1,
        angerCost: 60,
        hurtDelay: 400,
        triggerBuff: always(202),
        triggerBuffCondition: weakestFriend,
        designerDesc: say('治疗伤得最重的伙伴', 'Heals the friend who needs it most'),
        qSmallIco: 's4',
      },
      {
        id: 104,
        skillName: say('重生', 'Rise Again'),
        type: 3,
        triggerPoint: 20,
        triggerParam: '0',
        useTime: '1',
        triggerBuff: always(203),
        triggerBuffCondition: oneself,
        designerDesc: say('倒下时复活一次', 'Gets up once after a fall'),
        qSmallIco: 's9',
      },
    ],
    EFFECTRESOURCE: [
      {
        id: 201,
        qBuffName: say('攻击提升', 'Attack up'),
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
        qBuffName: say('治疗', 'Healing'),
        defType: 'CURE',
        value: 'A.ATK*2',
        duration: '0',
        triggerTime: '0',
        effectShowid: [14],
      },
      {
        id: 203,
        qBuffName: say('重生', 'Rise Again'),
        defType: 'REBIRTH',
        value: '4000',
        duration: '0',
        triggerTime: '0',
        effectShowid: [15],
      },
      { id: 7000001, qBuffName: say('眩晕', 'Stunned'), defType: 'DIZZY', duration: '1', triggerTime: '' },
    ],
    EFFECTSHOWRESOURCE: effectRows,
    BATTLEFLYNUMBERRESOURCE: flyNameRows,
    BATTLESKILLRESOURCE: [{ id: 1, skills: [102], defaultSkill: 101, baseAoeSkill: [102] }],
    STATEVALUERESOURCE: ['HP_RATE', 'HP', 'ANGER'].map((attr, i) => ({ id: i + 1, attr, type: 3 })),
    DUNGEONRESOURCE: [
      { id: 1, dungeonType: 8, ...fight },
      { id: 2, dungeonType: 14, ...fight },
    ],
    OBJECTRESOURCE: [
      monster(2001, say('绿绿史莱姆', 'Green Slime'), 'slime_green', 2, [8000, 9000, 10000, 10000]),
      monster(2002, say('红角史莱姆', 'Red-horned Slime'), 'slime_red', 1, [6000, 11000, 10000, 12500]),
      monster(2003, say('捣蛋鬼', 'Rascal'), 'imp', 2, [4500, 12000, 6000, 7500]),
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
    105301: ['1|200_560', '2|200_700', '3|90_490', '4|90_630', '5|90_770'],
    105302: ['1|376_560', '2|376_700', '3|486_490', '4|486_630', '5|486_770'],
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
    13549: say('战斗开始', 'The fight begins'),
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
