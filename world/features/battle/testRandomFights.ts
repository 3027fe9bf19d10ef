/*
 * Makes rows of buffs and skills by seeded chance, and fights whose fighters use those skills. The
 * rows are drawn once when the module loads, from a fixed seed, so they are the same in each run.
 * `randomFight` then replaces the shared generator, which makes a fight depend on its own seed
 * alone. Since all helpers draw from that one generator, adding, removing or moving a single draw
 * changes everything drawn after it.
 */
import { Camp, RoleType, SkillType } from 'com/game/battleVision/constant/codes';
import { Point } from 'com/game/RoundFight/constant/codes';
import type { SourceRow } from '../../content/declare';
import { upTo } from '../../content/rows';
import { seeded } from '../../game/random';
import type { Fighter, Team } from './teams';

// Skills and buffs of every kind, point and condition, thrown together by chance, and fights made of them.

const ROWS_OF_TYPE = 100;
const BUFFS = 300;
const FIRST_BUFF = 50_000;
/**
 * A skill's id holds its type in the thousands: type 2 covers 62_001 to 62_100. `ROWS_OF_TYPE`
 * must stay below 1000, or the types would run into each other.
 */
const FIRST_SKILL = 60_000;

/**
 * Not a constant, because `randomFight` puts a new generator here. The helpers look it up at each
 * call, so they follow the change.
 */
let random = seeded(20_240_229);
/**
 * Both ends are included: `whole(1, 3)` with a draw of 0.99 gives 1 + floor(2.97) = 3.
 */
const whole = (least: number, most: number) => least + Math.floor(random() * (most - least + 1));
/**
 * A choice listed twice is twice as likely. All choices are evaluated before one is picked, so
 * draws inside the losing ones still use up random numbers.
 */
const pick = <T>(...choices: readonly T[]) => choices[whole(0, choices.length - 1)];
/**
 * Gives the value in about one case of five, else undefined. The value is built before the chance
 * is drawn, so the draws inside it happen either way.
 */
const rarely = <T>(value: T) => (random() < 0.2 ? value : undefined);
const some = <T>(least: number, most: number, make: () => T) => upTo(whole(least, most), make);

const anyBuff = () => FIRST_BUFF + whole(1, BUFFS);
const skillOf = (type: number) => FIRST_SKILL + 1000 * type + whole(1, ROWS_OF_TYPE);
const anySkill = () => skillOf(whole(SkillType.ACTIVE, SkillType.REPLACEMENT));
const anyState = () => pick('BLEED', 'BURN', 'POISON', 'DIZZY', 'FROZEN', 'SILENCE');
const json = JSON.stringify;

/**
 * The default side is drawn only when the caller names none. The three filter fields come together
 * or not at all, as spreading undefined adds nothing.
 */
const target = (side = pick('SELF', 'SELF', 'ATKSOURCE', 'ATKTARGET', 'FRIEND', 'ENEMY', 'ENEMY')) => ({
  side,
  ...rarely({
    filterType: pick('STATION', 'STATION', 'PROFESSION', 'STATE'),
    filterOrder: pick('EQUAL', 'NOT_EQUAL'),
    filterValue: pick('ALL', 'FRONT', 'BACK', 'MY_ROW_INCLUDE_SELF', 'MY_ROW_EXCLUDE_SELF'),
  }),
  sortType: pick('', 'ATTRIBUTE', 'STATION', 'ROW_ALIVE'),
  sortParam: pick('HP_RATE', 'ATK'),
  sortOrder: pick('ASC', 'DESC'),
  rangeNum: whole(0, 2),
  randomNum: rarely(whole(1, 3)),
});

function trigger() {
  const triggerPoint = pick(...Object.values(Point));
  // The whole table is drawn anew on each call, though at most one entry is used.
  const params: Record<number, string | number> = {
    [Point.HP_BELOW]: 6000,
    [Point.DEATH]: whole(0, 2),
    [Point.ENEMY_GOT_STATE]: anyState(),
    [Point.ENEMY_LOST_STATE]: anyState(),
    [Point.BUFF_CHANGED]: pick('SHIELD', 'CURE', anyState()),
    [Point.BUFF_ADDED]: anyBuff(),
    [Point.BUFF_REMOVED]: anyBuff(),
  };
  // `??` rather than `||` keeps the 0 that DEATH may draw. Points without an entry get 1 or 2.
  return { triggerPoint, triggerParam: String(params[triggerPoint] ?? whole(1, 2)) };
}

const attribute = () =>
  pick(
    { effectKey: pick('MAXHP', 'ATK,MAXHP', 'DEFENSE'), value: pick('200*LAYER', '-30', 'A.ATK') },
    { effectKey: pick('MAXHP_RATE', 'ATK_RATE', 'CRI_RATE', 'BLOCK_RATE'), value: pick('2000+LV*100', '-1500') },
  );
const damage = () => pick({ value: '4000' }, { value: 'B.MAXHP*0.05', realDamage: 1 });
/**
 * A number and the id of a passive skill, joined by an underscore. The fixed trigger point
 * replaces the random one, since these fields are spread last into the row.
 */
const lostHp = () => ({ value: `${pick(0, 1000, 2500)}_${skillOf(SkillType.PASSIVE)}`, triggerPoint: Point.LOST_HP });

/** What each kind needs in its row. */
const KINDS: Record<string, () => SourceRow<'EFFECTRESOURCE'>> = {
  ATTR_FACTOR: attribute,
  STATIC_ATTR_FACTOR: attribute,
  DYNAMIC_ATTR_FACTOR: attribute,
  BLEED: damage,
  BURN: damage,
  POISON: damage,
  DAMAGE: damage,
  REAL_DAMAGE: damage,
  DIZZY: () => ({}),
  FROZEN: () => ({}),
  SILENCE: () => ({}),
  TAUNT: () => ({}),
  DISPEL_ALL_CONTROL: () => ({}),
  // This 0 overrides the `uniqueType` that the row may have drawn.
  SIGN: () => ({ uniqueType: 0 }),
  CURE: () => ({ value: pick('A.ATK', 'B.MAXHP*B.HP_LOST_RATE/40000') }),
  EXTRA_CURE: () => ({ value: '5000', triggerPoint: Point.CURED }),
  REBIRTH: () => ({ value: '4000' }),
  ANGER: () => ({ value: pick('40', '-30') }),
  SHIELD: () => ({ value: 'A.ATK', deactiveTriggerPoint: Point.LOST_SHIELD }),
  DESTROY_SHIELD: () => ({ value: pick('5000', '15000') }),
  CHANGE_SKILL: () => ({ value: `${anySkill()}|${anySkill()}` }),
  ADD_SKILL: () => ({ value: `${anySkill()}`, duration: '0' }),
  WEAKEN_DAMAGE: () => ({ value: '2000' }),
  REDUCE_DAMAGE_DOT: () => ({ value: '2000' }),
  WEIGHT: () => ({ value: `4000_${anyBuff()}|5000_${anyBuff()}` }),
  SETTLE_BUFF: () => ({ value: anyState() }),
  REMOVE_BENEFIT_BUFF: () => ({ value: `${whole(1, 2)}`, extraParam: `${whole(0, 2)}` }),
  ATTR_SKILL_BY_LOST_HP: lostHp,
  DAMAGE_SKILL_BY_LOST_HP: lostHp,
  RESIST: () => ({ value: json({ resistType: whole(1, 3), time: whole(1, 2) }) }),
  TRANS_SUFFER: () => ({ value: json({ transSufferType: whole(1, 3), time: 2 }), targetCondition: json(target()) }),
  SKILL_COMBO: () => ({
    value: json({ comboSkillType: whole(1, 2), probability: 6000, comboTimes: 2, value: '5000' }),
  }),
  // `JSON.stringify` leaves out keys that are undefined, so the probability is missing from the
  // text in most rows.
  STRENGTH_SKILL_DAMAGE: () => ({ value: json({ value: '3000', probability: rarely(5000) }) }),
  STRENGTH_SKILL_RATIO: () => ({ value: json({ skillId: skillOf(SkillType.NORMAL_ATTACK), value: 'B.HP_RATE/2' }) }),
};

const kinds = Object.keys(KINDS);

export const randomBuffs = upTo(BUFFS, (number): SourceRow<'EFFECTRESOURCE'> => {
  // Takes the kinds in turn instead of by chance, so that none is left out. With 34 kinds, number
  // 35 gets index 1, STATIC_ATTR_FACTOR, and 300 buffs cover each kind eight or nine times.
  const defType = kinds[number % kinds.length];
  return {
    id: FIRST_BUFF + number,
    defType,
    ...trigger(),
    duration: pick('0', '0', '1', '2', '-1'),
    triggerTime: pick('', '', '1', '3'),
    mergeTime: pick(0, 0, 3, -1),
    overlay: whole(0, 2),
    uniqueType: rarely(whole(1, 2)),
    benefitType: whole(1, 2),
    ...KINDS[defType](),
  };
});

function skill(type: number, number: number): SourceRow<'SKILLRESOURCE'> {
  // Only normal attacks may come without buffs. The two ids and the two rates are lists of equal
  // length. The array is made before the row because `triggerBuffCondition` needs one target for
  // each entry.
  const triggerBuff = some(type === SkillType.NORMAL_ATTACK ? 0 : 1, 2, () => ({
    buffId: `${anyBuff()}_${anyBuff()}`,
    triggerRate: '10000_5000',
  }));
  const condition = pick(
    { type: 'PROBABILITY', value: '6000+LV' },
    { type: 'ATTR', key: 'HP_RATE', order: 'LOW_THAN', value: '8000' },
  );
  // The target is a random one in about a fifth of the rows and otherwise on the enemy's side.
  return {
    id: FIRST_SKILL + 1000 * type + number,
    type,
    ...trigger(),
    useTime: pick('', '', '2'),
    angerCost: pick(40, 100),
    releaseCondition: rarely([condition]),
    targetCondition: [rarely(target()) ?? target('ENEMY')],
    damageBaseAddtionRatio: '9000+LV*1000',
    isRealDamage: rarely(1),
    suckBloodRatio: rarely(3000),
    triggerBuff,
    triggerBuffCondition: triggerBuff.map(() => target()),
    skillGroup: some(1, 2, () => `${anySkill()}`),
    skillReplace: [`${anySkill()}_${anySkill()}`],
  };
}

/**
 * Each type gets its full hundred rows, so any id from `skillOf` has a row behind it.
 */
export const randomSkills = Object.values(SkillType).flatMap((type) => upTo(ROWS_OF_TYPE, (i) => skill(type, i)));

// biome-ignore format: a table
const RATES = [
  'CRI_RATE', 'BLOCK_RATE', 'STUN_RATE', 'SUCKBLOOD_ALL', 'KEEP_RECOVER', 'JING_TONG', 'CONTROL_FREE_RATE', 'GET_CURE',
];

/**
 * A normal attack and an active skill are certain, the rest is chance. Up to three rates are
 * added, and if one is picked twice the later value stands.
 */
const fighter = (station: number): Fighter => ({
  station,
  roleType: RoleType.PLAYER,
  configId: 1,
  skinId: 0,
  level: whole(1, 20),
  atkType: whole(1, 2),
  skills: [
    skillOf(SkillType.NORMAL_ATTACK),
    skillOf(SkillType.ACTIVE),
    ...some(0, 2, () => skillOf(SkillType.PASSIVE)),
    ...some(0, 1, anySkill),
  ],
  attributes: {
    MAXHP: whole(600, 1500),
    ATK: whole(100, 300),
    DEFENSE: whole(0, 200),
    SPEED: whole(10, 13),
    ...Object.fromEntries(some(0, 3, () => [pick(...RATES), whole(1000, 6000)])),
  },
});

/** One to five a side, and now and then a delegate skill for the own one. */
export function randomFight(seed: number): { own: Team; enemy: Team; delegateSkill?: number } {
  // This must come before the first draw of the fight; otherwise the result would depend on what
  // was drawn earlier.
  random = seeded(seed * 7_654_321);
  // The camps only set the number of sides and their order; the own team is drawn first.
  const [own, enemy] = [Camp.OWN, Camp.ENEMY].map(() => ({ fighters: upTo(whole(1, 5), fighter) }));
  return { own, enemy, delegateSkill: rarely(skillOf(SkillType.DELEGATE)) };
}
