/*
 * Plays whole fights through `fight` and checks them from outside: against the client's own
 * playback, against a second run and against a few hand-made teams. The rules, the playback and
 * the tables are shared by all tests here. The tables are therefore extended once at the start,
 * while mocks and delegates are reset before each test. Random fights are built from a seed, and
 * the messages name it so that a failure can be run again.
 */
import 'com/f1/fillLate';
import { Camp, FightResult, RoleType } from 'com/game/battleVision/constant/codes';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import type { RoundFightBuffVisionEffectVO, RoundFightBuffVisionExistVO } from 'com/game/battleVision/vo/actionParts';
import type { BattleUnitVO } from 'com/game/battleVision/vo/BattleUnitVO';
import { BattleVisionBeginInfoVO } from 'com/game/battleVision/vo/BattleVisionBeginInfoVO';
import { RoundFightActionVisionVO } from 'com/game/battleVision/vo/RoundFightActionVisionVO';
import { Point } from 'com/game/RoundFight/constant/codes';
import { fightModel } from 'com/game/RoundFight/control/RoundFightControl';
import { useDelegates } from 'com/game/RoundFight/testSlots';
import type { RoundRoleVO } from 'com/game/RoundFight/vo/RoundRoleVO';
import { BattleReportVO } from 'com/zkProtocol/fight';
import { ByteBuffer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { beforeAll, beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { collectTables } from '../../content/build';
import { upTo } from '../../content/rows';
import { useTables } from '../../content/useTables';
import { Monster, Skill } from './content';
import { fight, MAX_RING } from './fight';
import type { Fighter, Team } from './teams';
import { randomBuffs, randomFight, randomSkills } from './testRandomFights';

/**
 * Each number serves both as a skill and as the buff that this skill sets off.
 */
const [STRIKE_BACK, NEVER, MARK] = [901, 902, 903];
/** The pattern in which the fastest acts next. */
const WITHOUT_RINGS = 1;
const SEEDS = upTo(2000, (seed) => seed);

/**
 * The skill sets off the buff that bears its own id; `triggerPoint` says when, and `side` goes
 * into the condition.
 */
const passive = (id: number, triggerPoint: number, side: string) => ({
  id,
  type: 3,
  triggerPoint,
  triggerBuff: [{ buffId: String(id), triggerRate: '10000' }],
  triggerBuffCondition: [{ side }],
});

// The extra rows are added to the real ones, so the fights can mix both. STRIKE_BACK answers lost
// hp with damage, which can in turn set off the other side's. NEVER waits for hp below 0, and MARK
// puts on a sign without any damage.
beforeAll(() => {
  const content = collectTables();
  useTables({
    ...content,
    SKILLRESOURCE: [
      ...(content.SKILLRESOURCE ?? []),
      ...randomSkills,
      passive(STRIKE_BACK, Point.LOST_HP, 'ENEMY'),
      { ...passive(NEVER, Point.HP_BELOW, 'ENEMY'), triggerParam: '0' },
      passive(MARK, Point.FIGHT_BEGIN, 'SELF'),
    ],
    EFFECTRESOURCE: [
      ...(content.EFFECTRESOURCE ?? []),
      ...randomBuffs,
      ...[STRIKE_BACK, NEVER].map((id) => ({ id, defType: 'DAMAGE', value: '100', duration: '0' })),
      { id: MARK, defType: 'SIGN', duration: '-1' },
    ],
  });
});
beforeEach(() => {
  vi.restoreAllMocks();
  // Called without arguments, so that no delegate of an earlier random fight stays in place.
  useDelegates();
});

const bytesOf = (report: BattleReportVO) => Buffer.from(report.write().toBytes());

/**
 * Gives no attributes, so `fight` looks them up by `configId` and level. SWING comes first, before
 * the skills asked for.
 */
function monster(station: number, configId: number, ...skills: number[]): Fighter {
  return {
    station,
    roleType: RoleType.MONSTER,
    configId,
    skinId: 0,
    level: 5,
    atkType: 1,
    skills: [Skill.SWING, ...skills],
  };
}

/** Outlasts every fight. */
const sturdy = (...skills: number[]): Fighter => ({
  ...monster(1, Monster.RASCAL, ...skills),
  attributes: { MAXHP: 1000, ATK: 1 },
});

describe('random fights', () => {
  // `void` matters: Vitest would take a function returned from this hook, such as a mock, for a
  // clean-up and call it.
  beforeEach(() => void quiet('warn'));

  // The delegate has to be in place before the fight starts, and each call replaces that of the
  // seed before. `change` can alter both teams without touching the seed.
  function run(seed: number, onAction?: () => void, change = (team: Team) => team) {
    const { own, enemy, delegateSkill } = randomFight(seed);
    useDelegates(...(delegateSkill ? [delegateSkill] : []));
    return fight(change(own), change(enemy), seed, onAction);
  }

  /** The playback learns the anger of the dead only when they rise. */
  function stateOf(unit: RoundRoleVO | BattleUnitVO, buffs: string[]) {
    const { camp, stationId, hp, hpMax, shield } = unit;
    const life = unit.IsAlive() ? `anger ${unit.anger}` : 'dead';
    // Buffs are sorted and freed of duplicates, since the two sides may hold them in another order
    // or list one twice. A unit may read `1_3 hp 80/100 shield 0 anger 50 buffs 7x1,9x2`.
    return `${camp}_${stationId} hp ${hp}/${hpMax} shield ${shield} ${life} buffs ${[...new Set(buffs)].sort()}`;
  }
  const inRules = (role: RoundRoleVO) =>
    stateOf(
      role,
      role.buffList.map((buff) => `${buff.uniqueId}x${buff.layer}`),
    );
  const inPlayback = (unit: BattleUnitVO) =>
    stateOf(
      unit,
      [...(unit.buffIdMap?.values() ?? [])].flat().map((buff) => `${buff.uniqueId}x${buff.buffLayer}`),
    );

  /** Plays a report as it comes off the wire, and gives the state of all units after each entry. */
  function playBack(sent: BattleReportVO): string[][] {
    // Writing and reading the report first makes a value that gets lost on the wire show up as a
    // difference.
    const report = new BattleReportVO().read(new ByteBuffer(sent.write().toBytes()));
    const model = BattleVisionControl.ins.GetModel();
    model.SetBeginInfo(BattleVisionBeginInfoVO.TransFromBattleReport(report));
    const at = (camp: number, station: number) => model.GetRole(camp, station) as BattleUnitVO;
    type Buffs = RoundFightBuffVisionExistVO[] | null;
    // Within a phase buffs are added first and removed last, so an effect is applied while a buff
    // that ends in the same phase is still there.
    const phase = (added: Buffs, effects: RoundFightBuffVisionEffectVO[] | null, removed: Buffs) => {
      for (const buff of added ?? []) at(buff.effectCamp, buff.effectStation).AddBuff(buff);
      for (const effect of effects ?? []) at(effect.effectCamp, effect.effectStation).SyncBuffResult(effect);
      for (const buff of removed ?? []) at(buff.effectCamp, buff.effectStation).RemoveBuff(buff.buffId, buff.uniqueId);
    };
    // An entry is applied as early buffs, then hits, then end buffs. The state is turned into text
    // at once, because the next entry changes the same units.
    return report.logList.map((entry) => {
      const action = RoundFightActionVisionVO.GetVOFromBattleReportActionVO(entry, false, 0);
      phase(action.earlyAddBuff, action.earlyEffectBuff, action.earlyRemoveBuff);
      for (const hit of action.skillResultList ?? [])
        at(hit.effectRoleCamp, hit.effectRoleStationId).SyncSkillResult(hit);
      phase(action.endAddBuff, action.endEffectBuff, action.endRemoveBuff);
      return [...model.GetSelfRoles(), ...model.GetEnemyRoles()].map(inPlayback);
    });
  }

  it('leave the units of the playback as the rules have them, after every entry', () => {
    for (const seed of SEEDS) {
      // Filled during the fight, as the roles are live objects and would show only their last
      // state afterwards.
      const truth: string[][] = [];
      const shown = playBack(run(seed, () => truth.push(fightModel().roles.map(inRules))));
      // If all entries agree, `at` is -1, both lookups below give `undefined`, and the check
      // passes. Otherwise the first entry that differs is shown. Units are compared by position,
      // own side first.
      const at = truth.findIndex((units, i) => units.join() !== shown[i].join());
      expect(shown[at], `seed ${seed}, entry ${at}`).toEqual(truth[at]);
    }
  });

  it('always end, with sound numbers, and in the same way for the same seed', () => {
    const errors = quiet();
    const results = new Set<number>();
    // `hpMax - hp` keeps hp from passing its maximum: 120 of 100 gives -20 and fails. `isInteger`
    // also turns down NaN and fractions.
    const isSound = ({ hp, hpMax, shield, anger }: RoundRoleVO) =>
      [hp, hpMax - hp, shield, anger].every((value) => Number.isInteger(value) && value >= 0);
    for (const seed of SEEDS) {
      const unsound: string[] = [];
      const report = run(seed, () =>
        unsound.push(
          ...fightModel()
            .roles.filter((role) => !isSound(role))
            .map(inRules),
        ),
      );
      expect(unsound, `seed ${seed}`).toEqual([]);
      // Five against five may take at most 22 * 10 = 220 turns.
      expect(fightModel().curTurn).toBeLessThanOrEqual((MAX_RING + 2) * fightModel().roles.length);
      // The second run uses the same shared model, so anything left over from the first that
      // changes the fight would show in the bytes.
      expect(bytesOf(run(seed)).equals(bytesOf(report)), `seed ${seed}`).toBe(true);
      results.add(report.result);
    }
    // Shows that the seeds reach all three ways to end, and that no fight is left open.
    expect([...results].sort()).toEqual([FightResult.WIN, FightResult.LOSS, FightResult.OUT_OF_RINGS]);
    expect(errors).not.toHaveBeenCalled();
  });

  it('are not changed by a dead fighter, a passive that never fires and a mark on everybody', () => {
    // The dead fighter takes station 6, one past the five that `fight` reckons with when it
    // spreads the luck.
    const withNothing = ({ fighters }: Team): Team => ({
      fighters: [
        { ...monster(6, Monster.RASCAL), hp: 0 },
        ...fighters.map((fighter) => ({ ...fighter, skills: [...fighter.skills, NEVER, MARK] })),
      ],
    });
    // Leaves out buffs and the borders between entries, because the mark may add some. Only the
    // result and the hurt and cure of each unit, in order, have to match.
    const course = (report: BattleReportVO) => {
      const changes = report.logList.flatMap((entry) => [
        ...entry.earlyTurnEffectList,
        ...entry.skillResultList,
        ...entry.endTurnEffectList,
      ]);
      return [
        report.result,
        ...changes.map((it) => `${it.effectCamp}_${it.effectStation} ${it.hurt?.toNumber()} ${it.cure?.toNumber()}`),
      ].join();
    };
    for (const seed of SEEDS) expect(course(run(seed, undefined, withNothing)), `seed ${seed}`).toBe(course(run(seed)));
  });
});

it('cuts ten fighters short who strike back at every hit, and names the skill', () => {
  const warnings = quiet('warn');
  // Both sides can share one team, as `fight` makes separate roles for each camp.
  const team = { fighters: upTo(5, (station) => monster(station, Monster.SLIME_KING, STRIKE_BACK)) };
  expect(fight(team, team, 1).result).not.toBe(FightResult.OPEN);
  // Looks for the skill's number in the first argument of each warning, and wants it named just
  // once.
  expect(warnings.mock.calls.filter(([line]) => line.includes(`技能${STRIKE_BACK}`))).toHaveLength(1);
});

it('ends a fight whose last ring the rules never see', () => {
  const model = fightModel();
  const { roundPattern } = model;
  // The model outlives this test, so its pattern is put back even when a check fails.
  onTestFinished(() => void (model.roundPattern = roundPattern));
  model.roundPattern = WITHOUT_RINGS;
  const team = { fighters: [sturdy()] };
  const { result, logList } = fight(team, team, 1);
  // With 20 rings, 2 spare ones and two fighters this is turn 44, at which `fight` itself ends
  // what the rules left running.
  expect([result, logList.at(-1)?.turnIndex]).toEqual([FightResult.OUT_OF_RINGS, (MAX_RING + 2) * 2]);
});

it.each([
  ['own side', Camp.OWN],
  ['enemy', Camp.ENEMY],
])('lets a stun by the %s take exactly one turn', (_, camp) => {
  // Only the side under test knows THUNDER, so the stun can come from nowhere else.
  const team = (side: number) => ({ fighters: [side === camp ? sturdy(Skill.THUNDER) : sturdy()] });
  const { logList } = fight(team(Camp.OWN), team(Camp.ENEMY), 1);
  const from = logList.findIndex(({ skillId }) => skillId === Skill.THUNDER);
  // The 0 is the stunned fighter's turn without a skill. The caster then swings, and the other
  // swings again right after, so just one turn was lost.
  expect(logList.slice(from, from + 4).map(({ skillId }) => skillId)).toEqual([
    Skill.THUNDER,
    0,
    Skill.SWING,
    Skill.SWING,
  ]);
});

it('tells who began how, and sums up what each has dealt, healed and taken', () => {
  // Starts wounded, at 90 of 100. His attributes are given here, so the tables are not asked for
  // those of `configId` 0.
  const hero = { ...monster(1, 0), roleType: RoleType.PLAYER, hp: 90, attributes: { MAXHP: 100, ATK: 5000 } };
  const own = { player: { playerName: 'Ann' }, fighters: [hero, monster(3, Monster.GREEN_SLIME, Skill.HEALING_LIGHT)] };
  const report = fight(own, { fighters: [monster(1, Monster.RED_SLIME, Skill.RISE_AGAIN)] }, 1);
  const hp = [...report.selfRoleList, ...report.enemyRoleList].map((role) => [
    role.hp.toNumber(),
    role.hpMax.toNumber(),
  ]);
  // Own fighters come first, in the order of their team. The monsters name no hp and start with
  // all they have.
  expect(hp).toEqual([
    [90, 100],
    [800, 800],
    [600, 600],
  ]);
  // The enemy team has no player, yet the report still carries an info object for it.
  expect([report.selfPlayerInfo?.playerName, report.enemyPlayerInfo]).toEqual(['Ann', expect.anything()]);
  // The slime rises once and no more, though it can be struck down again.
  expect(report.logList.flatMap((entry) => entry.endTurnEffectList).filter((effect) => effect.isRebirth)).toHaveLength(
    1,
  );

  const { attackerWin, attackerReports = [], defenderReports = [] } = report.brief ?? {};
  const dealt = attackerReports.reduce((sum, unit) => sum + unit.damage.toNumber(), 0);
  // There is one defender, so what it has taken must equal the damage of all attackers together.
  expect([attackerWin, defenderReports[0].injure.toNumber()]).toEqual([true, dealt]);
  // The slime has only 600 hp, so a sum this high means that a blow counts in full and not just by
  // the hp it took away.
  expect(dealt).toBeGreaterThan(5000);
});
