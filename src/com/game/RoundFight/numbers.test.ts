/*
 * Pins down the arithmetic of a fight: how properties combine, whom a target condition picks, what
 * a hit costs, and how a hero is built from its record. Each test starts from fresh tables, then
 * builds fighters from them and, where draws or stations matter, lines them up with a fixed list
 * of draws. Rates are in ten-thousandths, so 10,000 is the whole. Many rows sit right on a
 * rounding step or a limit, so a small change in the formulas shows up.
 */
import { long } from 'com/common/connect/utils/long';
import { AttributeContainerVO } from 'com/zkProtocol/gameobjects';
import { SkillContainerVO, SkillEntryVO } from 'com/zkProtocol/skill';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { make } from 'world/game/make';
import { SkillType } from './constant/codes';
import { RoleProperty } from './constant/RoleProperty';
import { applyBuff, attack, fighter, HIT, lineUp, type SkillRow, useRules } from './testArena';
import { RoundFightCalcuUtil as Calc } from './util/RoundFightCalcuUtil';
import { RoundRoleFactory } from './util/RoundRoleFactory';
import type { BaseSkillVO } from './vo/BaseSkillVO';
import { RolePropertyContainer } from './vo/RolePropertyContainer';
import type { RoundRoleVO } from './vo/RoundRoleVO';
import { TargetConditionVO, type TargetRow } from './vo/TargetConditionVO';

type Attributes = Record<string, number>;

// The tables must be in place before a fighter is made. A test that needs rows of its own calls
// `useRules` again, which replaces these.
beforeEach(() => void useRules());
afterEach(() => void vi.restoreAllMocks());

describe('properties', () => {
  // Returns the layer so that a test can change or detach it later.
  function addLayer(role: RoundRoleVO, name: string, value: number) {
    const layer = new RolePropertyContainer(role);
    layer.AddOrSetAttr(name, value);
    role.AddTempAttrContainer(layer);
    return layer;
  }

  // A revise of 0 wipes out the attack, which is why `fighter` sets it to 10,000 by default. The
  // second row is 1000 * 1.15 * 1.2 = 1380.
  it.each<[Attributes, number]>([
    [{ ATK_REVISE: 0 }, 0],
    [{ ATK_RATE: 1500, ATK_REVISE: 12_000 }, 1380],
  ])('scale an attack of 1000 by %o to %i', (attributes, atk) => {
    expect(fighter({ ATK: 1000, ...attributes }).atk).toBe(atk);
  });

  // Origin, buffs and weapon are factors, and the station is added at the end. First row: 1.2 *
  // 1.1 * 1.05 = 1.386, so 3860, plus 300 is 4160. A reduction multiplies what is left: 0.8 * 0.9
  // * 0.95 = 0.684, so 3160, plus 300 is 3460. Buffs of the added kinds are summed first, while
  // those of the multiplied kinds each form a factor: 1.1 * 1.2 gives 3200. The last two rows
  // differ in sign handling: the attack rate ends at 0, but the reduction may stay negative.
  it.each<[string, number, number[], number, number, number]>([
    ['ATK_RATE', 2000, [400, 600], 500, 300, 4160],
    ['DOWN_ADDED', 2000, [400, 600], 500, 300, 3460],
    ['UP_MULTIPLIED', 0, [1000, 2000], 0, 0, 3200],
    ['DOWN_MULTIPLIED', 0, [1000, 2000], 0, 0, 2800],
    ['UP_MULTIPLIED', 0, [-20_000], 0, 10_000, 100],
    ['ATK_RATE', -20_000, [], 0, 100, 0],
    ['DOWN_ADDED', -20_000, [], 0, 100, -19_900],
  ])(
    'combine %s of origin %i, buffs %j, weapon %i and station %i to %i',
    (name, origin, buffs, weapon, station, total) => {
      const role = fighter({ [name]: origin });
      for (const value of buffs) addLayer(role, name, value);
      role.SetHiddenWeaponProperty(name, weapon);
      role.SetStationProperty(name, station);
      expect(role.GetProperty(name)).toBe(total);
    },
  );

  // The share is rounded up, 3333.3 to 3334, and capped at the whole when hp exceeds the maximum.
  it.each([
    [7, 100, 700],
    [1, 3, 3334],
    [3, 2, 10_000],
  ])('make %i of %i hit points a share of %i', (hp, MAXHP, share) => {
    const role = fighter({ MAXHP });
    role.hp = hp;
    expect(role.GetHpRate()).toBe(share);
  });

  it('follow a layer while it is attached, and no longer', () => {
    const role = fighter();
    const layer = addLayer(role, 'CRI_RATE', 700);
    // An attack of 100 less 500 stops at 0. Once the layer is detached, a further change to it
    // must no longer reach the role, so the attack returns to 100 and not 101.
    layer.AddOrSetAttr('ATK', -500);
    expect([role.critical, role.atk]).toEqual([700, 0]);
    role.RemoveTempAttrContainer(layer);
    layer.AddOrSetAttr('ATK', 1);
    expect([role.critical, role.atk]).toEqual([0, 100]);
  });

  it('are 0 for an unknown name, which is reported once, and for the hp rate without a maximum', () => {
    const errors = quiet();
    // With a maximum of 0 the hp rate has to be 0, not the outcome of a division by zero.
    const role = fighter({ MAXHP: 0 });
    expect(['NONSUCH', 'NONSUCH', 'HP_RATE'].map((name) => role.GetProperty(name))).toEqual([0, 0, 0]);
    expect(errors).toHaveBeenCalledOnce();
  });
});

describe('targets', () => {
  const ENEMY = { side: 'ENEMY' };
  const back = { filterType: 'STATION', filterOrder: 'EQUAL', filterValue: 'BACK' };
  const weakest = { sortType: 'ATTRIBUTE', sortParam: 'HP', sortOrder: 'ASC' };

  // The enemy at station 2 is dead, those at 3 and 4 are the weakest, and each has its station as profession.
  it.each<[string, TargetRow, { random?: number[]; taunter?: number }, number[]]>([
    ['the weakest', { ...ENEMY, ...weakest, rangeNum: '1' }, {}, [3]],
    ['by station in the end', { ...ENEMY, ...weakest, rangeNum: 3 }, {}, [1, 3, 4]],
    ['all without a sort', { ...ENEMY, rangeNum: 1 }, {}, [1, 3, 4, 5]],
    ['the far row', { ...ENEMY, sortType: 'ROW_ALIVE', sortOrder: 'DESC' }, {}, [3, 4, 5]],
    [
      'other professions',
      { ...ENEMY, filterType: 'PROFESSION', filterOrder: 'NOT_EQUAL', filterValue: '4' },
      {},
      [1, 3, 5],
    ],
    ['nobody by an unknown filter', { ...ENEMY, filterType: 'STATE' }, {}, []],
    ['by draws of 0', { ...ENEMY, randomNum: 2 }, {}, [3, 4]],
    ['by other draws', { ...ENEMY, randomNum: 2 }, { random: [7, 5, 2] }, [1, 3]],
    ['the taunter in the last place', { ...ENEMY, ...back }, { taunter: 1 }, [1, 3, 4]],
    ['the taunter first, and one drawn', { ...ENEMY, randomNum: 2 }, { taunter: 5 }, [5, 3]],
    ['the row of the taunter', { ...ENEMY, sortType: 'ROW_ALIVE', sortOrder: 'ASC' }, { taunter: 4 }, [4, 3, 5]],
    ['nobody outside a turn', { side: 'ATKSOURCE' }, {}, []],
    ['nobody on an unknown side', { side: 'BOTH' }, {}, []],
  ])('are %s', (_, row, { random, taunter = 0 }, stations) => {
    // Ties go to the lower station, so 3 beats 4, and the picks are then put in station order.
    // `rangeNum` has no effect without a sort. A taunter outside the filtered back row takes the
    // place of its last fighter, 5; when drawing or choosing a row, the taunter comes first. The
    // draw rows fit a shuffle that swaps from the end: zeros turn 1, 3, 4, 5 into 3, 4, 5, 1, and
    // the first two are taken.
    const caster = fighter();
    const enemies = [900, 0, 500, 500, 950].map((MAXHP) => fighter({ MAXHP }));
    lineUp([caster], enemies, random);
    // Has to follow `lineUp`, which assigns the stations.
    for (const enemy of enemies) enemy.profession = enemy.stationId;
    // The taunter is named by station, and 0 means that there is none.
    caster.SetTauntTarget(taunter);
    expect(new TargetConditionVO(row).GetTarget(caster).map((role) => role.stationId)).toEqual(stations);
  });

  it('of the last cast come as a copy', () => {
    const [caster, a, b] = [fighter(), fighter(), fighter()];
    lineUp([caster], [a, b]);
    // Stored against station order on purpose: the condition returns its picks sorted, and sorting
    // the stored list in place would reorder the cast's own targets.
    caster.activeSkillTargets = [b, a];
    expect(new TargetConditionVO({ side: 'ATKTARGET' }).GetTarget(caster)[0]).toBe(a);
    expect(caster.activeSkillTargets[0]).toBe(b);
  });
});

describe('a hit', () => {
  // The first draw is 4999, just below one half: a chance of 5000 succeeds and one of 4999 fails.
  // That is how a critical resistance of 1 tips the result.
  function duel(row: SkillRow, own: Attributes = {}, other: Attributes = {}, without: number[] = []) {
    useRules({ skills: [attack(2, row)], buffs: [{ id: 1, defType: 'BURN', duration: '2' }], without });
    const [attacker, defender] = [fighter(own, 2), fighter(other)];
    lineUp([attacker], [defender], [4999, 0]);
    const skill = attacker.GetSkill(2) as BaseSkillVO;
    const hit = (ratio = 1) => Calc.GetSkillResultForDefender(attacker, defender, skill, ratio);
    return { attacker, defender, skill, hit };
  }

  // The base is an attack of 100. A defence of 400 takes off half; ignoring 3000 less 1000 lowers
  // that to 30%, leaving 70. The bonus row is cut from 10 to 3 and raised from 0.1 to 0.5, so 150.
  // The MAXHP row is 1000 * (900 + 100) / 10,000 + 7 = 107. Damage is rounded up, but only after
  // noise in the fourth decimal is dropped: 12.0004 gives 12 and 12.0012 gives 13. The capped real
  // damage is 30.1, hence 31.
  it.each<[string, SkillRow, Attributes, Attributes, number]>([
    ['defence', {}, {}, { DEFENSE: 400 }, 50],
    ['defence up to its bound', {}, {}, { DEFENSE: 1e6 }, 20],
    ['defence that is ignored', {}, { IGNORE_DEF: 3000 }, { DEFENSE: 400, IGNORE_DEF_RESISTANCE: 1000 }, 70],
    ['bonuses up to their bounds', {}, { ADD_DAMAGE: 90_000 }, { REDUCE_VIP_DAMAGE: 9000 }, 150],
    ['a weak defender', {}, {}, { VULNERABLE: 2500 }, 125],
    ['the skill bonus', {}, { ADD_SKILL_DAMAGE: 5000 }, {}, 150],
    ['no skill bonus in a normal attack', { type: SkillType.NORMAL_ATTACK }, { ADD_SKILL_DAMAGE: 5000 }, {}, 100],
    ['a critical hit', {}, { CRI_RATE: 5000, CRI_DAMAGE: 5000 }, {}, 200],
    ['a critical hit at its least', {}, { CRI_RATE: 5000 }, { CRI_DAMAGE_RESISTANCE: 5000 }, 150],
    ['a critical hit that is resisted', {}, { CRI_RATE: 5000 }, { CRI_RATE_RESISTANCE: 1 }, 100],
    ['a block', {}, {}, { BLOCK_RATE: 5000 }, 50],
    [
      'another base, the level and an extra',
      { damageType: 'MAXHP', damageBaseAddtionRatio: '900+LV*100', damageExtra: '7' },
      {},
      {},
      107,
    ],
    ['noise in the fourth decimal', { damageBaseAddtionRatio: '1200.04' }, {}, {}, 12],
    ['a rest in the third', { damageBaseAddtionRatio: '1200.12' }, {}, {}, 13],
    ['at least 1', { damageExtra: '-500' }, {}, {}, 1],
    ['real damage without a cap', { isRealDamage: 1 }, {}, { DEFENSE: 400 }, 100],
    ['real damage with one', { isRealDamage: 1, maxDamageType: 'MAXHP', maxDamageRatio: 301 }, {}, {}, 31],
  ])('counts %s', (_, row, own, other, damage) => {
    const { hurt, realHurt } = duel(row, own, other).hit();
    // Real damage is reported in its own field and leaves `hurt` at 0.
    expect([hurt, realHurt]).toEqual(row.isRealDamage ? [0, -damage] : [-damage, 0]);
  });

  it('counts states and professions, and spares a delegate skill these and all chances', () => {
    const own = { ADD_DAMAGE_BURN: 5000, ADD_DAMAGE_TO_BURN: 5000, TANK_ADD_DAMAGE: 2500, CRI_RATE: 10_000 };
    const { attacker, defender } = duel({}, own, { BLOCK_RATE: 10_000 });
    defender.profession = 4;
    applyBuff(defender, 1);
    const damage = (type: number, ...hurtType: number[]) =>
      Calc.CalcuDamage(attacker, defender, 0, type, 1, 0, hurtType)[0];
    // The burning state adds a half and hurt type 6 another half, while the profession multiplies
    // by 1.25: 1.5 * 1.25 gives 188 and 2 * 1.25 gives 250.
    expect([damage(SkillType.PASSIVE), damage(SkillType.PASSIVE, 6), damage(SkillType.DELEGATE)]).toEqual([
      188, 250, 100,
    ]);
    // Only the active skill is critical and blocked: 187.5 * 1.5 * 0.5 = 140.6, so 141. The
    // counters below therefore stand at 1 after four calls, and the seed indexes at 0, because a
    // certain chance needs no draw.
    expect(damage(SkillType.ACTIVE)).toBe(141);
    expect([attacker.criticalCount, defender.blockCount, attacker.randomSeedIndex, defender.randomSeedIndex]).toEqual([
      1, 1, 0, 0,
    ]);
  });

  it('in a combo scales only its ratio and costs no anger', () => {
    const { attacker, skill, hit } = duel(
      { damageExtra: '10', angerCost: 40, suckBloodRatio: 1000 },
      { SUCKBLOOD_WIZARD: 1000, SUCKBLOOD_PHYSIC: 5000 },
    );
    attacker.damageInTurn = 55;
    // The extra is not scaled: 100 * 0.5 + 10 = 60.
    expect(hit(0.5)).toMatchObject({ hurt: -60, anger: 5 });
    // The cure is taken from the turn's damage of 55, set by hand above. The skill's tenth and the
    // wizard attribute's tenth are each rounded from 5.5 to 6, which makes 12; the physic
    // attribute does not count here.
    expect(Calc.GetSkillResultForCreater(attacker, skill, 0, true)).toMatchObject({
      anger: 0,
      hurt: 12,
      hurtType: [-2],
    });
    expect(Calc.GetSkillResultForCreater(attacker, skill, 0).anger).toBe(-40);
  });

  it('is not bounded by bounds that are missing', () => {
    quiet();
    // The ids 99612 to 99624. Without them the bonus keeps its full factor of 10, and the critical
    // hit and the block leave the 1000 as it is.
    const without = Array.from({ length: 13 }, (_, i) => 99612 + i);
    expect(duel({}, { ADD_DAMAGE: 90_000, CRI_RATE: 10_000 }, { BLOCK_RATE: 10_000 }, without).hit().hurt).toBe(-1000);
  });

  it('counts a faulty formula as 0, and names the skill once', () => {
    const errors = quiet();
    const { hit } = duel({ damageBaseAddtionRatio: '5+*', damageExtra: '9' });
    // The broken base counts as 0 and the extra still applies. The second hit repeats the value
    // without a second report.
    expect([hit().hurt, hit().hurt]).toEqual([-9, -9]);
    expect(errors.mock.calls).toEqual([[expect.stringContaining('技能2')]]);
  });

  // The draw is 4999, so a chance of 4999 just fails. Chances of exactly 0 and 10,000 skip the
  // draw, but 10,001 uses one. A success gives back 80% of the 100 lost.
  it.each([
    [0, 0, 0],
    [4999, 0, 1],
    [10_000, 80, 0],
    [10_001, 80, 1],
  ])('with a keep-recover of %i gives %i back, after %i draws', (KEEP_RECOVER, cure, draws) => {
    const { defender } = duel({}, {}, { KEEP_RECOVER });
    expect([Calc.CalcuKeepRecoverValue(defender, -100), defender.randomSeedIndex]).toEqual([cure, draws]);
  });
});

it('writes long names and negative values into a formula', () => {
  const [a, b] = [fighter({ REDUCE_COMMON_HURT_RATE: 7 }), fighter({ DOWN_ADDED: -3 })];
  // The brackets keep a negative value apart from the operator before it; otherwise the text would
  // read 7--3.
  expect(Calc.TryReplaceRoleAttrFactor('A.REDUCE_COMMON_HURT_RATE-B.DOWN_ADDED', a, b)).toBe('(7)-(-3)');
});

it('builds a hero from its record, with replacements after what they replace', () => {
  // Skill 2 comes before skill 3 in the record but replaces it with 4, so it can only be applied
  // once 3 is there. Skill 6 is a group that lists itself along with the normal attack.
  const skills = [attack(3), attack(4), attack(5), { id: 2, type: SkillType.REPLACEMENT, skillReplace: ['3_4|6'] }];
  useRules({ skills: [...skills, { id: 6, type: SkillType.GROUP, skillGroup: ['6', String(HIT)] }] });
  // Looked up after `useRules`, because attribute ids follow from the position of the rows.
  const idOf = (name: string) => RoleProperty.attrObj.get(name) ?? 0;
  const record = {
    configId: 1,
    skin: 1,
    level: 1,
    starLevel: 1,
    battleScore: long.ONE,
    heroSkillMap: new Map([[3, 1]]),
    attributeContainerVO: make(AttributeContainerVO, {
      originAttribute: new Map([
        [idOf('MAXHP'), '900.5'],
        [idOf('MAXHP_REVISE'), '10000'],
        [777, '1'],
      ]),
    }),
    skillContainerVO: make(SkillContainerVO, {
      skills: new Map([2, 3].map((id) => [id, make(SkillEntryVO, { id, level: `${id}` })])),
    }),
  };
  const hero = RoundRoleFactory.GenerateHeroVOByStatus(
    2,
    record,
    { hpPercent: 5000 },
    { ANGER: 30, MAXHP: 60 },
    { MAXHP: 40 },
    [5],
  );
  // The maximum is 900.5 + 60 + 40 = 1000.5, rounded up to 1001, and half of it gives 501 hp.
  expect([hero.hp, hero.hpMax, hero.anger, hero.normalAttackSkillVO?.skillId]).toEqual([501, 1001, 80, HIT]);
  expect(hero.skillActiveList.map(({ skillId, level }) => `${skillId} at ${level}`)).toEqual(['4 at 1', '5 at 2']);
});
