/*
 * Checks what the playback of a battle makes of recorded actions: how long an action lasts, how
 * report entries become vision objects, and how these change a unit's life, shield, anger and buff
 * marks. Each test starts from new singletons with two own units and one enemy. Records go to the
 * enemy through the strike and affect helpers, and the events it raises gather in one list, so
 * that a test can compare their order as well as the final state. The expected numbers rest on the
 * small tables set up before all tests.
 */
import { SkillResultVO } from 'com/game/RoundFight/vo/SkillResultVO';
import type { BattleReportBuffEffectVO, BattleReportSkillResultVO } from 'com/zkProtocol/fight';
import { forgetSingles, Timer, timerDungoen } from 'engine';
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { type BattleEventName, BattleVisionEvent } from '../constant/BattleVisionEvent';
import { BattleVisionControl } from '../control/BattleVisionControl';
import { action, buff, effect, hit, report, role } from '../testReports';
import { RoundFightBuffVisionEffectVO, RoundFightBuffVisionExistVO, SkillResultVisionVO } from './actionParts';
import { BattleUnitVO } from './BattleUnitVO';
import { BattleVisionBeginInfoVO } from './BattleVisionBeginInfoVO';
import { RoundFightActionVisionVO } from './RoundFightActionVisionVO';

/**
 * Each number serves as row id and as attack type, and the figure is 30 more, so FAR has figure
 * 32.
 */
const [NEAR, FAR] = [1, 2];
const [SWING, BALL, STILL_BALL] = [1, 2, 3];
/**
 * The first two share a buff kind, while the third has a unique type and shows its layers.
 */
const [RAGE, MIGHT, MARK] = [1, 2, 3];

beforeAll(() => {
  useTables({
    OBJECTRESOURCE: [NEAR, FAR].map((id) => ({ id, name: `monster ${id}`, atkType: id, spineId: 30 + id })),
    SKILLRESOURCE: [
      { id: SWING, type: 2, hurtDelay: 300 },
      { id: BALL, type: 1, hurtDelay: 500, targetGroundEffect: [1] },
      { id: STILL_BALL, type: 1, hurtDelay: 500, targetGroundEffect: [2] },
    ],
    EFFECTSHOWRESOURCE: [
      { id: 1, ballType: 1, ballSpeed: 2 },
      { id: 2, ballType: 1, ballSpeed: 0 },
    ],
    EFFECTRESOURCE: [
      { id: RAGE, buffKind: 1 },
      { id: MIGHT, buffKind: 1 },
      { id: MARK, buffUniqueType: 4, uniqueBuffLayer: 1 },
    ],
    CONFIGVALUE: [
      { id: 104501, content: '100' },
      { id: 99617, content: '50.7' },
      // A ball between the two flies 300 to the right and 400 down.
      { id: 105301, content: '["1|0_0"]' },
      { id: 105302, content: '["1|390_440"]' },
    ],
  });
});

const model = () => BattleVisionControl.ins.GetModel();
let own: BattleUnitVO;
let enemy: BattleUnitVO;
/** What the enemy has raised, without the common beginning of the names. */
let heard: unknown[];

beforeEach(() => {
  // This has to come before the first call of model(), or units and totals of the previous test
  // would live on.
  forgetSingles();
  model().SetBeginInfo(
    BattleVisionBeginInfoVO.TransFromBattleReport(report([role(11, NEAR), role(12, FAR), role(21, FAR)], [])),
  );
  [own] = model().GetSelfRoles();
  [enemy] = model().GetEnemyRoles();
  heard = [];
  // Listening starts only after the units are set up, so the list holds nothing from the setup
  // itself.
  for (const name of Object.keys(BattleVisionEvent) as BattleEventName[]) {
    // A flying number is kept as its amount and its hurt types; any other event loses its first
    // five characters, so ROLE_DEAD is heard as DEAD.
    enemy.on(name, null, (...data) => heard.push(name === 'ROLE_FLY_NUMBER' ? data.slice(0, 2) : name.slice(5)));
  }
});

const toResult = (wire: BattleReportSkillResultVO) =>
  SkillResultVisionVO.GetVisionVOFromBattleReportVO(wire, 1, 1, SWING);
const strike = (wire: BattleReportSkillResultVO) => enemy.SyncSkillResult(toResult(wire), own);
const affect = (wire: BattleReportBuffEffectVO) =>
  enemy.SyncBuffResult(RoundFightBuffVisionEffectVO.GetVOFromBattleReportVO(wire));

describe('an action', () => {
  it('tells heals from hits, by one test for skills and another for buffs', () => {
    // For a skill a hurt of 0 still counts as a hit, so the cure stays a side effect; only the -1
    // in the next case turns the cure of 500 into the main number.
    expect(toResult(hit(21, 0, { cure: 500 }))).toMatchObject({ hurt: 0, subCure: 500 });
    expect(toResult(hit(21, -1, { realHurt: -1, cure: 500 }))).toMatchObject({ hurt: 500, realHurt: 0, subCure: 0 });
    expect(toResult(hit(21, -1, { realHurt: -1 }))).toMatchObject({ hurt: 0, hurtType: null });
    const toEffect = RoundFightBuffVisionEffectVO.GetVOFromBattleReportVO;
    // A buff effect needs no -1: without hurt its cure becomes a positive hurt of 500, and with
    // hurt 300 the main number is -300 and the cure stays apart.
    expect(toEffect(effect(21, { cure: 500 }))).toMatchObject({ hurt: 500, subCure: 0 });
    expect(toEffect(effect(21, { hurt: 300, cure: 500 }))).toMatchObject({ hurt: -300, subCure: 500 });
  });

  const revival = [effect(21, { isRebirth: true })];
  it.each([
    ['an unknown skill', action(11, 99, []), 0],
    ['a near attack', action(11, SWING, [hit(21, 1)]), 200 + 300 + 200],
    ['a far attack', action(12, SWING, [hit(21, 1)]), 300],
    ['an unknown actor', action(15, SWING, [hit(21, 1)]), 300],
    ['a ball', action(11, BALL, [hit(21, 1)]), 500 + 250],
    ['a ball without speed', action(11, STILL_BALL, [hit(21, 1)]), 500],
    ['a ball without target', action(11, BALL, []), 500],
    ['a ball from a station without a point', action(12, BALL, [hit(21, 1)]), 500],
    ['two revivals', action(11, 0, [], { earlyTurnEffectList: revival, endTurnEffectList: revival }), 2400],
  ])('with %s takes its time', (_, entry, time) => {
    // Every action carries 50 + 150 on top, even one without a known skill. The ball covers 300
    // right and 400 down, a distance of 500, which at speed 2 takes 250 ms after the hurt delay of
    // 500. With speed 0, no target or no point for the station, the flight adds nothing.
    expect(RoundFightActionVisionVO.GetVOFromBattleReportActionVO(entry, false, 0).GetDuration()).toBe(time + 50 + 150);
  });

  it('of the local rules shows its shield, and leaves their lists alone', () => {
    const result = new SkillResultVO();
    // The frozen list makes an attempt to change it in place throw, which would fail the test.
    result.hurtType = Object.freeze([4, 2]);
    result.counterBackHurt = -10;
    const nothing = { hurt: 0, realHurt: 0, hurtType: null, subCure: 0, hpMax: 0, hp: 0, anger: 0, cureToSource: 0 };
    const shield = { ...nothing, effectRole: enemy, sourceRole: own, buffId: 9, addShield: 80, isRebirth: false };
    const lists = {
      earlyAddBuff: null,
      earlyRemoveBuff: null,
      earlyEffectBuff: null,
      endAddBuff: null,
      endRemoveBuff: null,
    };
    const turn = {
      ringIndex: 1,
      turnIndex: 1,
      isEnd: false,
      result: 0,
      sourceRoleCamp: 1,
      sourceRoleStation: 1,
      skillCfg: null,
    };
    const vo = RoundFightActionVisionVO.GetVOFromLogicVO({
      ...turn,
      ...lists,
      skillResultList: [result],
      endEffectBuff: [shield],
    });
    // The two missing lists differ on purpose of the check: the early one stays null, the one at
    // the end becomes empty.
    expect(vo).toMatchObject({ earlyAddBuff: null, endAddBuff: [] });
    enemy.SyncSkillResult(vo.skillResultList![0], own);
    enemy.SyncBuffResult(vo.endEffectBuff![0]);
    // The counter of -10 takes the own unit from 1000 to 990, and the shield of 80 arrives through
    // the buff effect.
    expect([own.hp, enemy.shield]).toEqual([990, 80]);
  });
});

describe('a unit', () => {
  it('takes name and figure from its row, and does without one', () => {
    // Only the first error message is swallowed; a second one would reach the real console.
    vi.spyOn(console, 'error').mockImplementationOnce(() => {});
    const unitOf = (configId: number, roleType: number) =>
      BattleUnitVO.GetVOFromBattleReportRoleVO(role(11, configId, { roleType, skinId: 5, hpMax: 0 }), 'Ann');
    expect(unitOf(FAR, 2)).toMatchObject({ roleName: 'monster 2', roleSpineId: 32, needShowHeadView: true });
    // A monster without a row gets an empty name and figure 0; its skin 5 does not step in, as it
    // does for the player below.
    expect(unitOf(99, 2)).toMatchObject({ roleName: '', roleSpineId: 0 });
    expect(unitOf(99, 1)).toMatchObject({ roleName: 'Ann', roleSpineId: 5 });
    expect(unitOf(99, 3)).toMatchObject({ dezarSpineId: 5, needShowHeadView: false });
    // With a maximum of 0 the rate must be 0, where a plain division would give NaN.
    expect(unitOf(99, 5).GetHpRate()).toBe(0);
  });

  // biome-ignore format: a table
  it.each([
    ['a broken shield', 200, hit(21, 300), [900, 0, 300], ['CHANGE_SHIELD', 'CHANGE_HP', [-300, [2]]]],
    ['a shield that holds', 200, hit(21, 100), [1000, 100, 0], ['CHANGE_SHIELD', [-100, [2]]]],
    ['another real damage', 0, hit(21, 300, { realHurt: 250 }), [750, 0, 300], ['CHANGE_HP', [-300, [2]]]],
    ['a dodge', 0, hit(21, 0, { hurtType: [9] }), [1000, 0, 0], [[0, [9]]]],
    ['a recovery', 0, hit(21, 300, { cure: 50 }), [750, 0, 300], ['CHANGE_HP', [-300, [2]], [50, [1]]]],
    ['a lost shield', 200, hit(21, -1, { realHurt: -1, shieldOp: 2, shieldChange: 300 }), [1000, 200, 0], [[-300, [12]], 'CHANGE_SHIELD']],
    ['a deadly hit', 0, hit(21, 5000, { anger: 5 }), [0, 0, 5000], ['DEAD', 'CHANGE_HP', [-5000, [2]]]],
  ])('shows %s', (_, shield, result, state, events) => {
    enemy.shield = shield;
    strike(result);
    // The state lists life, shield and the summed hurt. A shield of 200 against 300 leaves 100 for
    // life, so 1000 drops to 900, while the sum counts the full 300. Where the real damage is 250,
    // life loses 250 but the sum and the flying number keep 300. A hit of 5000 stops life at 0 and
    // still counts 5000.
    expect([enemy.hp, enemy.shield, model().GetSummaryEnemeyHurt()]).toEqual(state);
    expect(heard).toEqual(events);
  });

  it('dies once, is not healed while it lies, and counts again when it has risen', () => {
    strike(hit(21, 1000));
    // Neither the cure of this hit nor that of the buff effect after it may lift the life of a
    // dead unit above 0.
    strike(hit(21, 10, { cure: 50 }));
    affect(effect(21, { cure: 500, hurtType: [1] }));
    expect([enemy.hp, model().IsEnemyAllDead()]).toEqual([0, true]);
    affect(effect(21, { isRebirth: true, hp: 400, anger: 500 }));
    // The revival sets life to 400, and of the 500 anger only 100 remains.
    expect([enemy.hp, enemy.anger, model().IsEnemyAllDead()]).toEqual([400, 100, false]);
    expect(heard.filter((name) => name === 'DEAD' || name === 'REBIRTH')).toEqual(['DEAD', 'REBIRTH']);
  });

  it('gives counters and drained life to the other side, each in its own look', () => {
    const flown: unknown[] = [];
    own.on('ROLE_FLY_NUMBER', null, (...data) => flown.push(data));
    // The counter flies over the own unit with type 2 alone, without the 4 that the hit also
    // carries.
    strike(hit(21, 100, { hurtType: [4, 2], counterBackHurt: -300 }));
    affect(effect(21, { hurt: 80, hurtType: [5], cureToSource: 40, sourceCamp: 1, sourceStation: 1 }));
    expect(flown).toEqual([
      [-300, [2]],
      [40, [1]],
    ]);
    // The counter takes 300 and the drained life gives back 40: 1000 - 300 + 40 = 740.
    expect(own.hp).toBe(740);
  });

  it('loses none of two delayed effects, which wait in battle time', () => {
    let now = Date.now();
    const clock = vi.spyOn(Timer, 'now').mockImplementation(() => now);
    // Battle time advances by the real milliseconds times the scale, once the timer is updated.
    const pass = (scale: number, ms: number) => {
      timerDungoen.scale = scale;
      now += ms;
      timerDungoen.update();
    };
    pass(1, 0);
    for (const hurt of [100, 200]) {
      const delayed = RoundFightBuffVisionEffectVO.GetVOFromBattleReportVO(effect(21, { hurt }));
      delayed.effectDelay = 500;
      enemy.SyncBuffResult(delayed);
    }
    // At scale 0 even five seconds add no battle time, so both effects are still waiting.
    pass(0, 5000);
    expect(enemy.hp).toBe(1000);
    // At scale 2, 250 ms make up the delay of 500. Both effects must land, 1000 - 100 - 200 = 700;
    // if the second replaced the first, 800 would be left.
    pass(2, 250);
    expect(enemy.hp).toBe(700);
    clock.mockRestore();
  });

  it('keeps the mark of a kind for its last buff, and that of a unique type for none', () => {
    const add = (id: number, uniqueId: number, layer = 1) =>
      enemy.AddBuff(RoundFightBuffVisionExistVO.GetVOFromBattleReportVO(buff(21, id, uniqueId, layer)));
    add(RAGE, 1);
    add(MIGHT, 2);
    add(MARK, 3);
    add(MARK, 4);
    // This id has no row, so it adds no mark, and removing it later has to be harmless too.
    add(99, 5);
    heard = [];
    // The layer is 1 already, so no event follows; only the change to 3 raises one.
    add(MARK, 4, 1);
    add(MARK, 4, 3);
    expect(heard).toEqual(['BUFF_LAYER_CHANGED']);
    expect(enemy.GetBuffKinds()).toMatchObject([{ memberIdList: [1, 2] }, { showLayer: true, buffLayer: 3 }]);
    enemy.RemoveBuff(RAGE, 1);
    // Removing an id that the mark does not hold leaves its members as they are.
    enemy.RemoveBuff(MIGHT, 77);
    // The unique mark goes with the first removal, although buff 4 of the same type was never
    // removed.
    enemy.RemoveBuff(MARK, 3);
    enemy.RemoveBuff(99, 5);
    expect(enemy.GetBuffKinds()).toMatchObject([{ memberIdList: [2] }]);
    enemy.RemoveBuff(MIGHT, 2);
    expect(enemy.GetBuffKinds()).toEqual([]);
  });
});
