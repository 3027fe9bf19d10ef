/*
 * Checks the buff rules of the round fight on a tiny arena. A test hands its buff rows to duel,
 * which installs them as the rules and lines up one hero against two opponents; it then applies
 * buffs by id, changes hp directly or plays turns, and compares the fighters with worked results.
 * Random draws come from a fixed list, so chances have certain outcomes. Unless a test says
 * otherwise, a fighter has 1000 hp, 100 attack and 50 anger, and rates are in ten-thousandths.
 */
import { describe, expect, it } from 'vitest';
import { Point, Timing } from './constant/codes';
import {
  applyBuff,
  type BuffRow,
  fighter,
  gives,
  lineUp,
  passive,
  playTurns,
  type SkillRow,
  useRules,
} from './testArena';

const json = JSON.stringify;
/**
 * For buffs that act on arrival and don't stay: applyBuff then returns undefined. Spread into a
 * row, it replaces the lasting duration that duel fills in.
 */
const once = { duration: '0' };

/** The buffs get the ids from 1. */
function duel(rows: BuffRow[], { own = {}, other = {}, random = [0], skills = [] as SkillRow[] } = {}) {
  // The row is spread last, so its own duration wins over -1, which sets no last ring.
  const model = useRules({ buffs: rows.map((row, i) => ({ id: i + 1, duration: '-1', ...row })), skills });
  const [hero, foe, second] = [fighter(own), fighter(other), fighter()];
  return { model, hero, foe, second, records: lineUp([hero], [foe, second], random) };
}

describe('hp', () => {
  // The columns are the shield, the arguments of ChangeHp, the fighter's state and the reaction
  // returned. A shield of 100 hit for 150 lets 50 through, 900 to 850; hit for exactly 100 it is
  // empty but doesn't count as lost. The second argument passes the shield by. A heal of 500 stops
  // at the maximum of 1000 yet reports the full 500.
  it.each<[string, number, [number, number, number[]?, number?], object, object]>([
    ['a shield emptied exactly', 100, [-100, 0], { hp: 900, shield: 0 }, { sheildLost: false, hpLose: false }],
    ['a shield broken', 100, [-150, 0], { hp: 850, shield: 0 }, { sheildLost: true, hpLose: true }],
    ['real damage', 500, [0, -80], { hp: 820, shield: 500 }, { hpChange: true }],
    [
      'a death despite recovery',
      0,
      [-920, 0, [3], 20],
      { hp: 0, hpLostTotal: 920, deadCount: 1 },
      { dead: true, beCritical: true },
    ],
    ['a heal', 0, [500, 0], { hp: 1000 }, { getCure: true, cureValue: 500 }],
    ['life steal', 0, [50, 0, [-2]], { hp: 950 }, { getCure: false, hpChange: true }],
  ])('changes by %s', (_, shield, change, state, reaction) => {
    const { hero } = duel([]);
    // Starting below the maximum leaves room to see both a loss and the cap on a heal.
    hero.hp = 900;
    hero.AddShield(shield);
    expect(hero.ChangeHp(...change)).toMatchObject(reaction);
    expect(hero).toMatchObject(state);
  });

  it('comes back to the dead only by a rebirth; of their buffs, those of the beginning stay', () => {
    const { hero, model } = duel([
      { defType: 'SIGN' },
      { defType: 'SIGN' },
      { defType: 'REBIRTH', value: '4000', ...once },
    ]);
    // Buff 1 is given with the timing of the beginning and buff 2 in the ordinary way. Only this
    // difference decides which of the two equal signs outlives the death.
    hero.AddBuff(Timing.BEGIN, 1, hero, hero, 1);
    applyBuff(hero, 2);
    hero.ChangeHp(-1000).fire();
    hero.ChangeHp(50).fire();
    hero.ChangeHp(-10, 0, [], 50).fire();
    // Neither the heal nor the recovery has raised him, and a new buff doesn't take hold on the
    // dead.
    expect([hero.hp, applyBuff(hero, 2), model.IsSelfAllDead()]).toEqual([0, undefined, true]);
    applyBuff(hero, 3);
    // The rebirth value of 4000 is 40% of 1000 hp, so he returns with 400 and the one sign left.
    expect([hero.hp, hero.GetProperty('SIGNS'), model.IsSelfAllDead()]).toEqual([400, 1, false]);
  });
});

// Both start at 500 hp, the bearer with a shield of 40. The cure is 100 * 1.5 * 2 = 300. Damage of
// 200 loses 40 to the shield and takes 160 hp, while the source steals half of the whole 200.
// Poison takes 50 past the shield and gives back 25. A shield of 10 grows by half to 15, making
// 55. Anger stops at 0.
it.each<[BuffRow, object, object]>([
  [{ defType: 'CURE', value: 'A.ATK' }, { hp: 800 }, { hp: 500 }],
  [{ defType: 'DAMAGE', value: '20000' }, { hp: 340, shield: 0 }, { hp: 600 }],
  [{ defType: 'POISON', value: 'B.HP/10', realDamage: 1 }, { hp: 450, shield: 40 }, { hp: 525 }],
  [{ defType: 'SHIELD', value: '10' }, { shield: 55 }, {}],
  [{ defType: 'DESTROY_SHIELD', value: '5000' }, { hp: 500, shield: 20 }, {}],
  [{ defType: 'ANGER', value: '-70' }, { anger: 0 }, {}],
  [{ defType: 'ADD_SKILL', value: '2' }, { skillPassiveList: [{ skillId: 2 }] }, {}],
  [
    { defType: 'CHANGE_SKILL', value: '1|2' },
    { normalAttackSkillVO: undefined, skillPassiveList: [{ skillId: 2 }] },
    {},
  ],
])('has the effect of %j', (row, onBearer, onSource) => {
  const [own, other] = [
    { CURE_RATE: 5000, SUCKBLOOD_ALL: 5000 },
    { GET_CURE: 10_000, SHIELD_RATE: 5000 },
  ];
  // Skill 2 has to exist in the rules for the two rows that hand it out; the other rows don't use
  // it.
  const { hero, foe } = duel([{ ...row, ...once }], { own, other, skills: [passive(2, 0, '', {})] });
  hero.hp = foe.hp = 500;
  foe.AddShield(40);
  expect(applyBuff(foe, 1, hero)).toBeUndefined();
  expect(foe).toMatchObject(onBearer);
  expect(hero).toMatchObject(onSource);
});

describe('a buff applied again', () => {
  it('stacks up to its limit, and lies beside that of another source', () => {
    const { hero, foe, second } = duel([
      { defType: 'ATTR_FACTOR', effectKey: 'ATK,SPEED', value: '10*LAYER', mergeTime: 3 },
    ]);
    applyBuff(hero, 1, second);
    // The limit is mergeTime, so the fourth application stays at 3 layers.
    expect([1, 2, 3, 4].map(() => applyBuff(hero, 1, foe)?.layer)).toEqual([1, 2, 3, 3]);
    // One layer from second and three from foe add 10 + 30 to both attributes. Repeats join the
    // buff of their own source, hence only two unique ids.
    expect([hero.atk, hero.speed, hero.buffList.map((buff) => buff.uniqueId)]).toEqual([140, 40, [1201, 1202]]);
  });

  // Applied in ring 5 for 3 rings, the buff ends with ring 7. Applied again in ring 6, overlay 1
  // starts afresh: 2 triggers, last ring 8. Overlay 2 adds the new triggers to those left, 4 in
  // all, and moves the last ring on to 9.
  it.each([
    [1, [2, 7], [2, 8]],
    [2, [2, 7], [4, 9]],
  ])('with overlay %i has its triggers and last ring go from %j to %j', (overlay, first, then) => {
    const { hero } = duel([{ defType: 'SIGN', duration: '3', triggerTime: '2', overlay }]);
    const times = [5, 6].map((ring) => {
      const buff = applyBuff(hero, 1, hero, ring);
      // Read straight after each application, since the second one may change the same buff
      // object.
      return [buff?.leftTriggerTime, buff?.GetDeactiveBigTurn()];
    });
    expect(times).toEqual([first, then]);
  });
});

describe('a buff ends', () => {
  const poison = { defType: 'POISON', value: '10', realDamage: 1, triggerPoint: Point.OWN_TURN_EARLY };

  // The last column counts the poison's effects at 10 hp each. Whichever limit is reached first
  // ends the buff, and a triggerTime of 0 sets none.
  it.each<[string, BuffRow, number]>([
    ['with its last ring', { duration: '2' }, 2],
    ['with its last trigger', { duration: '9', triggerTime: '1' }, 1],
    ['with its last trigger, though everlasting', { triggerTime: '3' }, 3],
    ['never', { triggerTime: '0' }, 5],
  ])('%s', (_, times, effects) => {
    const { hero, second } = duel([{ ...poison, ...times }]);
    // The poison goes on second because the hero's normal attacks fall on foe, so second loses hp
    // to the poison alone.
    applyBuff(second, 1, hero);
    // Fifteen turns among three fighters give each of them five, the most effects the poison can
    // have.
    playTurns(15);
    expect(second.hp).toBe(1000 - 10 * effects);
  });

  // The columns are the fifth buff, the ids left and the hp. Settling removes both poisons at a
  // cost of 20 hp. Removing from group 7 with an extraParam of 1 takes buff 2 and leaves buff 3 of
  // the same group. Destroying 20000, twice the shield of 5, takes the other 5 from hp, and losing
  // the shield ends buff 4.
  it.each<[string, BuffRow, number[], number]>([
    ['by being settled', { defType: 'SETTLE_BUFF', value: 'POISON', ...once }, [3, 4], 980],
    ['by a dispel', { defType: 'DISPEL_ALL_CONTROL', ...once }, [1, 2, 4], 1000],
    ['with its group', { defType: 'REMOVE_BENEFIT_BUFF', value: '7', extraParam: '1', ...once }, [1, 3, 4], 1000],
    ['by another of its kind', { defType: 'POISON', uniqueType: 1 }, [2, 3, 4, 5], 1000],
    ['with the shield', { defType: 'DESTROY_SHIELD', value: '20000', ...once }, [1, 2, 3], 995],
  ])('%s', (_, ender, left, hp) => {
    const shield = { defType: 'SHIELD', value: '5', deactiveTriggerPoint: Point.LOST_SHIELD };
    const { hero } = duel([
      { ...poison, triggerTime: '2' },
      { ...poison, benefitType: 7 },
      { defType: 'DIZZY', benefitType: 7 },
      shield,
      ender,
    ]);
    // The order matters: the ender has id 5 and must find the other four in place.
    for (const id of [1, 2, 3, 4, 5]) applyBuff(hero, id);
    expect([hero.buffList.map((buff) => buff.buffId), hero.hp, hero.isDizzy]).toEqual([left, hp, left.includes(3)]);
  });

  it('without a trace when its very arrival ends it', () => {
    const rows = [{ defType: 'ATTR_FACTOR', effectKey: 'ATK', value: '50', benefitType: 7 }];
    const { hero } = duel([...rows, { defType: 'REMOVE_BENEFIT_BUFF', value: '7', ...once }], {
      skills: [passive(2, Point.BUFF_ADDED, '1', gives(2))],
    });
    // The skill must be there first. It answers the arrival of buff 1 with buff 2, which removes
    // group 7 and so the buff that has just come; the attack is back at 100.
    hero.AddSkill(2, hero);
    expect([applyBuff(hero, 1), hero.atk]).toEqual([undefined, 100]);
  });
});

// A static rise scales hp with the maximum, 800 of 1000 to 1600 of 2000, and its end cuts hp to
// 1000. The other kind leaves hp at 800. A fall to 600 cuts hp to 600, and the end doesn't give it
// back.
it.each([
  ['STATIC_ATTR_FACTOR', '1000', [1600, 2000], 1000],
  ['ATTR_FACTOR', '1000', [800, 2000], 800],
  ['ATTR_FACTOR', '-400', [600, 600], 600],
])('lets %s change the maximum by %s, and tells the playback when that ends', (defType, value, during, after) => {
  const { hero, records } = duel([{ defType, value, effectKey: 'MAXHP', duration: '1' }], { other: { ATK: 0 } });
  hero.hp = 800;
  // Takes the blows of second, who still has his attack, so that hp changes through the buff
  // alone.
  hero.AddShield(1000);
  applyBuff(hero, 1);
  expect([hero.hp, hero.hpMax]).toEqual(during);
  playTurns(3);
  expect(records[3].endEffectBuff).toMatchObject([{ buffId: 0, hpMax: 1000, hp: after }]);
});

// The product of the two maxima lies beyond 2^53, where not every whole number can be held
// exactly, so hp scaled from one to the other could miss the maximum.
it('gives a fighter with full hp no more than his new maximum, however large', () => {
  const raise = { defType: 'STATIC_ATTR_FACTOR', value: '1000', effectKey: 'MAXHP' };
  const { hero } = duel([raise], { own: { MAXHP: 379_624_564 } });
  applyBuff(hero, 1);
  expect([hero.hp, hero.hpMax]).toEqual([379_625_564, 379_625_564]);
});

// The draw is fixed at 3000 and resists only when it is below the immunity: 3000 fails, 3001
// holds. At 0 and 10000 the outcome is certain and no draw is used up, which the last column
// checks.
it.each([
  [0, true, 0],
  [3000, true, 1],
  [3001, false, 1],
  [10_000, false, 0],
])('with an immunity of %i, is control taken: %s', (CONTROL_FREE_RATE, isTaken, draws) => {
  const { hero, foe } = duel([{ defType: 'FROZEN' }], { own: { CONTROL_FREE_RATE }, random: [3000] });
  applyBuff(hero, 1, foe);
  expect([hero.CanAct(), hero.randomSeedIndex]).toEqual([!isTaken, draws]);
});

it('lowers the chance of a state by its own resistance', () => {
  const other = { FROZEN_RESISTANCE: 5000, BURN_RESISTANCE: 2500, CONTROL_RATE_RESISTANCE: 5000 };
  const { hero, foe } = duel([{ defType: 'FROZEN' }, { defType: 'BURN' }, { defType: 'CURE' }], { other });
  // Freezing is control too, so both resistances count: 0.5 * 0.5 = 0.25. Burning meets only its
  // own, 0.75. The cure, and id 4 that has no row, keep the full chance.
  expect([1, 2, 3, 4].map((id) => hero.GetBuffRateToTarget(id, foe))).toEqual([0.25, 0.75, 1, 1]);
});

// Draws of 1 to 30 choose buff 2 and 31 to 100 choose buff 3. Both 0 and 101 fall outside the
// weights and give nothing.
it.each([
  [0, []],
  [30, [2]],
  [31, [3]],
  [101, []],
])('chooses by weight with a draw of %i: %j', (drawn, ids) => {
  const { hero } = duel(
    [{ defType: 'WEIGHT', value: '30_2|70_3', ...once }, { defType: 'SIGN' }, { defType: 'SIGN' }],
    { random: [drawn] },
  );
  applyBuff(hero, 1);
  expect(hero.buffList.map((buff) => buff.buffId)).toEqual(ids);
});

// A share of 1000 is a tenth of the maximum, 100 hp. The losses add up to 250, 299 and 300, so two
// shares are answered at first, none by the next 49, and the third by the last single point. A
// share of 0 is never answered.
it.each([
  ['DAMAGE_SKILL_BY_LOST_HP', 1000, [20, 20, 30]],
  ['ATTR_SKILL_BY_LOST_HP', 1000, [20, 20, 30]],
  ['ATTR_SKILL_BY_LOST_HP', 0, [0, 0, 0]],
])('%s answers each share of %i once', (defType, share, gained) => {
  const rows = [
    { defType, value: `${share}_2`, triggerPoint: Point.LOST_HP },
    { defType: 'ANGER', value: '10*LV', ...once },
  ];
  const { hero } = duel(rows, { skills: [passive(2, 0, '', gives(2))] });
  applyBuff(hero, 1);
  const angers = [250, 49, 1].map((loss) => {
    hero.ChangeHp(-loss).fire();
    return hero.anger - 50;
  });
  expect(angers).toEqual(gained);
});

it('does not set itself off, and lets its source share a cure', () => {
  const bleed = { defType: 'DAMAGE', value: '1', realDamage: 1, triggerPoint: Point.LOST_HP };
  const { hero, foe } = duel([bleed, { defType: 'EXTRA_CURE', value: '5000', triggerPoint: Point.CURED }]);
  applyBuff(hero, 1);
  applyBuff(hero, 2, foe);
  foe.hp = 500;
  // Losing 100 sets off the bleed for 1 more, and that loss doesn't set it off again: 899.
  hero.ChangeHp(-100).fire();
  hero.ChangeHp(40).fire();
  foe.ChangeHp(100).fire();
  // The hero's cure of 40 makes 939 and gives foe half of it, 520 in all. Foe's own cure of 100
  // then makes 620, and nothing flows back.
  expect([hero.hp, foe.hp]).toEqual([939, 620]);
});

it('holds a fighter to one taunter, until that one dies', () => {
  const { hero, foe, second } = duel([{ defType: 'TAUNT', triggerTime: '1' }]);
  applyBuff(hero, 1, foe);
  // The second taunt replaces the first: foe's list is empty afterwards, and the hero's attack
  // falls on second, though foe would be his usual target.
  applyBuff(hero, 1, second);
  playTurns(1);
  expect([foe.hp, foe.tauntTargetStationIds, second.hp, second.tauntTargetStationIds]).toEqual([1000, [], 900, [1]]);
  // Takes exactly the 900 hp that the attack has left, so the taunter dies and the hero is free
  // again.
  second.ChangeHp(-900).fire();
  expect([hero.GetProperty('STATE_SELF_BE_TAUNT'), hero.buffList]).toEqual([0, []]);
});

const passOn = (to: object) => ({
  defType: 'TRANS_SUFFER',
  value: json({ transSufferType: 3, time: 1 }),
  targetCondition: json(to),
});
const stronger = (more: object) => ({ defType: 'STRENGTH_SKILL_DAMAGE', value: json({ value: '5000', ...more }) });

// The numbers are the hp lost by foe and by second, 200 and 0 without any buff. Strengthening by
// 5000 adds 50 to a hit; by chance it works on one of the two, and against the hurt only on the
// second, when foe is already below 1000. The raised ratio follows foe's hp: 1000 doubles the
// first hit to 200, 800 makes the second 180, together 380.
it.each<[string, 'hero' | 'foe', BuffRow, number[]]>([
  ['resists one', 'foe', { defType: 'RESIST', value: json({ resistType: 2, time: 1 }) }, [100, 0]],
  ['resists only active skills', 'foe', { defType: 'RESIST', value: json({ resistType: 1, time: 1 }) }, [200, 0]],
  ['passes one on', 'foe', passOn({ side: 'FRIEND', sortType: 'STATION', sortOrder: 'DESC', rangeNum: 1 }), [100, 100]],
  ['finds nobody to pass them to', 'foe', passOn({ side: 'FRIEND', filterType: 'STATE' }), [200, 0]],
  ['weakens its source', 'foe', { defType: 'WEAKEN_DAMAGE', value: '2500' }, [150, 0]],
  ['needs damage over time', 'foe', { defType: 'REDUCE_DAMAGE_DOT', value: '2500' }, [200, 0]],
  ['strengthens another skill', 'hero', stronger({ skillId: 2 }), [200, 0]],
  ['strengthens by chance', 'hero', stronger({ probability: 5000 }), [250, 0]],
  ['strengthens against the hurt', 'hero', stronger({ attr: 'HP', order: 'LOW_THAN', attrValue: 1000 }), [250, 0]],
  [
    'raises the ratio',
    'hero',
    { defType: 'STRENGTH_SKILL_RATIO', value: json({ skillId: 1, value: 'B.HP*10' }) },
    [380, 0],
  ],
])('in two normal attacks, %s', (_, bearer, row, losses) => {
  const fight = duel([row], { random: [0, 5000] });
  // The hero is the source whoever bears the buff, as the row that weakens its source needs.
  applyBuff(fight[bearer], 1, fight.hero);
  // With three fighters, four turns bring the hero's turn round twice.
  playTurns(4);
  expect([1000 - fight.foe.hp, 1000 - fight.second.hp]).toEqual(losses);
});
