/*
 * Checks how a fight runs: the order of turns, the choice of skills, passives, delegates, the
 * battle map and the log. A test fills the tables with useRules, puts its fighters up with lineUp
 * and drives the shared model by playTurns, in that order. Many tests then read the list of
 * records that lineUp returned before the first turn and that has grown since.
 */
import { MapPattern } from 'com/game/battleVision/constant/codes';
import { BattleMapControl } from 'com/game/battleVision/control/BattleMapControl';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import { quiet } from 'tests/tools/quiet';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { FightResult, Point, SkillType } from './constant/codes';
import './control/BattleMapPlayback';
import { RoundFightControl } from './control/RoundFightControl';
import { applyBuff, attack, fighter, gives, HIT, lineUp, passive, playTurns, useRules } from './testArena';
import { useDelegates } from './testSlots';
import { RoundFightUtil } from './util/RoundFightUtil';
import type { RoundFightActionVO } from './vo/RoundFightActionVO';

afterEach(() => void vi.restoreAllMocks());

/**
 * Camp and station as one number, so that camp 1 at station 3 reads 13. The record left out
 * precedes that of the first turn.
 */
const casters = (records: RoundFightActionVO[]) =>
  records.slice(1).map((it) => 10 * it.sourceRoleCamp + it.sourceRoleStation);
const skills = (records: RoundFightActionVO[]) => records.slice(1).map((it) => it.skillCfg?.id ?? 0);
const ending = (records: RoundFightActionVO[]) =>
  records.filter((it) => it.isEnd).map((it) => [it.result, it.ringIndex, it.turnIndex]);

describe('turns', () => {
  // In rings, 13 leads its side with speed 20, and 21 waits for the whole side despite its 35;
  // turn 5 opens the next ring with 13 again. By gathered speed, 21 starts and acts twice in five
  // turns.
  it.each([
    ['in rings, the own side first', 2, [13, 11, 12, 21, 13]],
    ['by gathered speed, ties in a row', 1, [21, 12, 13, 21, 11]],
  ])('go %s', (_, pattern, order) => {
    useRules().roundPattern = pattern;
    const records = lineUp(
      [10, 10, 20].map((SPEED) => fighter({ SPEED })),
      [fighter({ SPEED: 35 })],
    );
    playTurns(5);
    expect(casters(records)).toEqual(order);
  });

  // The 0 given to lineUp closes the fight in ring 1 after turn 2, though nine turns are asked
  // for. A second ending from ForceFightEnd would show as a further entry in the list.
  it('end with the ring limit, and then do nothing', () => {
    const model = useRules();
    const records = lineUp([fighter()], [fighter()], [], 0);
    playTurns(9);
    RoundFightControl.ins.ForceFightEnd();
    expect([ending(records), model.curTurn]).toEqual([[[FightResult.OUT_OF_RINGS, 1, 2]], 2]);
    expect(model.GetRandomSeed(model.roles[0], 0)).toBeTypeOf('number');
  });

  // The skill hits both enemies, and 22 with its 50 HP dies in turn 1. Its place in the ring is
  // skipped, so ring 2 opens with turn 3 and the fight ends after turn 4.
  it('skip the dead, and take one more ring when the last of a ring has died', () => {
    useRules({ skills: [attack(2, { angerCost: 50, targetCondition: [{ side: 'ENEMY' }] })] });
    const records = lineUp([fighter({}, 2)], [fighter(), fighter({ MAXHP: 50 })], [0], 1);
    playTurns(9);
    expect([casters(records), ending(records)]).toEqual([[11, 21, 11, 21], [[FightResult.OUT_OF_RINGS, 2, 4]]]);
  });

  it('end in a loss when both sides fall at once', () => {
    useRules({
      skills: [passive(2, Point.DEATH, '0', gives(1, 'ATKSOURCE'))],
      buffs: [{ id: 1, defType: 'DAMAGE', value: '1e6' }],
    });
    // The hit kills the foe, whose DEATH passive deals 1e6 to the attacker within the same turn.
    // With nobody left standing, the own side counts as beaten.
    const records = lineUp([fighter()], [fighter({ MAXHP: 1 }, 2)]);
    playTurns(1);
    expect(ending(records)).toEqual([[FightResult.LOSS, 1, 1]]);
  });
});

describe('the actor', () => {
  const belowHalf = { type: 'ATTR', key: 'HP_RATE', order: 'LOW_THAN', value: '5000' };
  // At level 1 this makes 10000 of 10000: sure to hold, yet it uses up a draw, which shows that
  // the condition was looked at.
  const byChance = { type: 'PROBABILITY', value: '9999+LV' };

  // The last two columns are the skill cast, 0 for none, and the draws used. The starting anger
  // covers a cost of 50 but not 51, and it is checked before the chance is drawn. In the third row
  // the chance holds, but full HP fails belowHalf.
  it.each<[string, object, string, number, number]>([
    ['casts what it has the anger for', { angerCost: 50, releaseCondition: [byChance] }, '', 2, 1],
    ['draws nothing without the anger', { angerCost: 51, releaseCondition: [byChance] }, '', HIT, 0],
    ['needs all conditions', { releaseCondition: [byChance, belowHalf] }, '', HIT, 1],
    ['only attacks while silenced', {}, 'SILENCE', HIT, 0],
    ['does nothing while dizzy', {}, 'DIZZY', 0, 0],
  ])('%s', (_, row, defType, skillId, draws) => {
    useRules({ skills: [attack(2, row)], buffs: [{ id: 1, defType, duration: '1' }] });
    const hero = fighter({}, 2);
    const records = lineUp([hero], [fighter()]);
    applyBuff(hero, 1);
    playTurns(1);
    expect([skills(records), hero.randomSeedIndex]).toEqual([[skillId], draws]);
  });

  it('hits whom all its conditions choose, hands out buffs by chance, and stuns with a normal attack', () => {
    const back = { side: 'ENEMY', filterType: 'STATION', filterOrder: 'NOT_EQUAL', filterValue: 'FRONT' };
    const targetCondition = [{ side: 'ENEMY' }, { side: 'ENEMY', filterType: 'STATE' }, back];
    useRules({
      skills: [attack(2, { targetCondition, ...gives(1, 'ATKTARGET', '5000') })],
      buffs: [1, 7000001].map((id) => ({ id, defType: 'DIZZY', duration: '1' })),
    });
    const enemies = [fighter(), fighter(), fighter(), fighter()];
    // Against a chance of 5000 the draw 5000 fails and 4999 succeeds, so the skill leaves the
    // third enemy awake and makes the fourth dizzy. The first enemy is stunned by the second
    // hero's normal attack; the third shows that STUN_RATE does nothing for an active skill.
    lineUp([fighter({ STUN_RATE: 10_000 }, 2), fighter({ STUN_RATE: 10_000 })], enemies, [5000, 4999]);
    playTurns(2);
    expect(enemies.map(({ hp, isDizzy }) => [hp, isDizzy])).toEqual([
      [900, true],
      [1000, false],
      [900, false],
      [900, true],
    ]);
  });

  it('repeats a skill by buff and by mastery, each time in a record of its own, and pays once', () => {
    const value = JSON.stringify({ comboSkillType: 1, probability: 10_000, comboTimes: 2, value: '5000' });
    const model = useRules({
      skills: [attack(2, { angerCost: 20, hurtDelay: 100 })],
      buffs: [{ id: 1, defType: 'SKILL_COMBO', value, duration: '1' }],
    });
    const hero = fighter({ JING_TONG: 12_000 }, 2);
    const records = lineUp([hero], [fighter()]);
    applyBuff(hero, 1);
    playTurns(1);
    // The buff repeats the cast twice at 5000, which is half strength, and mastery adds one at
    // full strength. Anger falls from 50 to 30, so four casts cost 20 once.
    expect(records.slice(1).map((record) => record.skillResultList?.[0].hurt)).toEqual([-100, -50, -50, -100]);
    expect([hero.anger, hero.randomSeedIndex, model.turnVisionDuration]).toEqual([30, 1, 400]);
  });
});

// Both have the passive. The hero casts one active skill and then attacks, always critically; the foe blocks, and dies in turn 7.
it.each<[keyof typeof Point, string, number[], number[]]>([
  ['FIGHT_BEGIN', '', [0], [0]],
  ['OWN_TURN_EARLY', '', [1, 3, 5, 7], [2, 4, 6]],
  ['OWN_TURN_END', '', [1, 3, 5], [2, 4, 6]],
  ['NTH_RING', '2', [3, 7], [3, 7]],
  ['FRIEND_CAST_ACTIVE', '', [1], []],
  ['ATTACKED', '2', [3, 7], [4]],
  ['ATTACKED', '', [], []],
  ['ATTACKED_NORMAL', '2', [5], [4]],
  ['ATTACKED_ACTIVE', '1', [1], []],
  ['HIT', '3', [6], [5]],
  ['HIT_BY_ACTIVE', '1', [], [1]],
  ['HIT_BY_NORMAL', '1', [2, 4, 6], [3, 5, 7]],
  ['BEFORE_ACTIVE_HIT', '', [], [1]],
  ['BLOCKED', '3', [], [5]],
  ['MADE_CRITICAL', '', [1, 3, 5, 7], []],
  ['TOOK_CRITICAL', '', [], [1, 3, 5]],
  ['HP_BELOW', '5000', [], [5, 7]],
  ['DEATH', '0', [], [7]],
  ['DEATH', '2', [7], []],
  ['ENEMY_GOT_STATE', 'SILENCE', [1], []],
  ['ENEMY_LOST_STATE', 'SILENCE', [2], []],
  ['BUFF_CHANGED', 'SILENCE', [], [1, 2]],
  ['BUFF_REMOVED', '1', [], [2]],
])('fires a passive at %s "%s" in the turns %j and %j', (point, param, ofHero, ofFoe) => {
  // The release condition wants exactly 1000 HP, which the hero has until the foe's hit in turn 2.
  // So it casts skill 2 in turn 1 and attacks normally from turn 3.
  const model = useRules({
    skills: [
      attack(2, {
        angerCost: 50,
        releaseCondition: [{ type: 'ATTR', key: 'HP', order: 'EQUAL', value: '1000' }],
        ...gives(1, 'ENEMY'),
      }),
      passive(3, Point[point], param, {}),
    ],
    buffs: [{ id: 1, defType: 'SILENCE', duration: '1' }],
  });
  const roles = [fighter({ CRI_RATE: 10_000 }, 2, 3), fighter({ MAXHP: 300, BLOCK_RATE: 10_000 }, 3)];
  // A passive that fires calls ReduceUseTime to spend a use, so a recorder in its place notes the
  // turn. It has to be there before the fight starts, or FIGHT_BEGIN, noted as turn 0, could be
  // missed.
  const turns = roles.map((role) => {
    const fired: number[] = [];
    role.skillPassiveList[0].ReduceUseTime = () => fired.push(model.curTurn);
    return fired;
  });
  lineUp([roles[0]], [roles[1]]);
  playTurns(7);
  expect(turns).toEqual([ofHero, ofFoe]);
});

it('files a heal that comes before the hit ahead of it, as often as the passive has uses', () => {
  useRules({
    skills: [passive(2, Point.BEFORE_HIT, '', { ...gives(1), useTime: '1' })],
    buffs: [{ id: 1, defType: 'CURE', value: '70' }],
  });
  // The heal lifts the foe from 50 to 120 HP, and the hit of 100 leaves 20. The single use is then
  // spent, so the next hit kills in turn 3. Were the heal filed after the hit, the foe would die
  // in turn 1.
  const foe = fighter({}, 2);
  foe.hp = 50;
  const records = lineUp([fighter()], [foe]);
  playTurns(3);
  expect(records[1]).toMatchObject({ earlyEffectBuff: [{ hurt: 70 }], endEffectBuff: null });
  expect(ending(records)).toEqual([[FightResult.WIN, 2, 3]]);
});

it('cuts a shield that gives a shield at 32', () => {
  const warnings = quiet('warn');
  useRules({ skills: [passive(2, Point.GOT_SHIELD, '', gives(1))], buffs: [{ id: 1, defType: 'SHIELD', value: '1' }] });
  const hero = fighter({}, 2);
  lineUp([hero], [fighter()]);
  applyBuff(hero, 1);
  // The buff applied here gives 1, and the passive answers a shield with 1 more until the chain is
  // cut: 1 + 32 = 33.
  expect(hero.shield).toBe(33);
  expect(warnings).toHaveBeenCalledWith(expect.stringContaining('技能2'));
});

it('cuts a chain that branches at 2,000 reactions, anew in each turn', () => {
  quiet('warn');
  useRules({
    skills: [passive(2, Point.LOST_HP, '', gives(1, 'ENEMY'))],
    buffs: [{ id: 1, defType: 'DAMAGE', value: '1', realDamage: 1 }],
  });
  // One reaction brings two losses, and these bring further reactions. 2,000 reactions with two
  // hits make 4,000 entries, and the same count in turn 2 shows that the limit starts over.
  const pair = () => [1, 2].map(() => fighter({ MAXHP: 5000 }, 2));
  const records = lineUp(pair(), pair());
  playTurns(2);
  // Each reaction hits both opponents.
  expect(records.slice(1).map((record) => record.endEffectBuff?.length)).toEqual([4000, 4000]);
});

it('lets one delegate cast ahead of the turn with the numbers of its fighter, and the next after the cooldown', () => {
  const model = useRules({ skills: [attack(2, { type: SkillType.DELEGATE })] });
  const [first] = useDelegates(2, 2);
  // The cooldown steps add up to 3 + 4 = 7 before turn 3. That is enough for the next delegate
  // cast but less than these 9, so slot 2 has its turn. The map at the end pairs the turn with the
  // slot.
  first.skillColdTime = 9;
  const foe = fighter();
  const records = lineUp([fighter({ ATK: 7, ADD_DAMAGE: 10_000 })], [foe]);
  playTurns(1);
  expect([foe.hp, foe.attackedCount]).toEqual([1000 - 7 - 14, 1]);
  for (const step of [3, 4]) {
    model.selfDelegateContainer.UpdateColdTime(step);
    model.TurnHandler();
  }
  expect([casters(records), [...model.delegateSkillMap]]).toEqual([
    [31, 11, 21, 32, 11],
    [
      [1, 1],
      [3, 2],
    ],
  ]);
});

describe('on the battle map', () => {
  function watched(pattern: number) {
    const model = useRules();
    RoundFightControl.ins.AddLis();
    BattleMapControl.ins.SetMapPattern(pattern);
    const hero = fighter();
    hero.atkType = 1;
    lineUp([hero], [fighter()]);
    return { model, vision: BattleVisionControl.ins };
  }

  it('plays no turn during a pause', () => {
    const { model, vision } = watched(MapPattern.NEW_THREAD);
    // SetSpeedPause is a toggle: the first call holds back the three turns asked for, and the
    // second plays turn 1 by itself.
    vision.SetSpeedPause();
    playTurns(3);
    expect(model.curTurn).toBe(0);
    vision.SetSpeedPause();
    expect([model.curTurn, model.turnVisionDuration]).toEqual([1, 500]);
  });

  it.each([
    [MapPattern.NEW_THREAD, 2, true],
    [MapPattern.DUNGEON, 0, false],
  ])('in pattern %i shows %i records, and a hidden weapon wins: %s', (pattern, shown, wins) => {
    const { model, vision } = watched(pattern);
    const [hits, finished] = [
      vi.spyOn(vision, 'SyncHiddenWeaponVisionVO'),
      vi.spyOn(RoundFightControl.ins, 'OnFightShown'),
    ];
    playTurns(1);
    // One normal hit has left the foe 900 of 1000 HP, so 900 just kills it. Of the stations 4 and
    // 1 only the latter is taken, hence a single hit is shown. In the dungeon pattern the weapon
    // does nothing.
    model.hiddenWeaponDamage = 900;
    model.DoHiddenWeaponAttack([4, 1]);
    expect([vision.GetModel().GetturnActionVisionVOList().length, model.isEnded]).toEqual([shown, wins]);
    expect(hits.mock.calls).toMatchObject(wins ? [[{ hurt: -900, effectRoleStation: 1, enemyAllDead: true }]] : []);
    expect(finished).not.toHaveBeenCalled();
    // A win is reported when the map lets go of the fight, not when it is decided, and then just
    // once.
    BattleMapControl.ins.SetMapPattern(MapPattern.NONE);
    expect(finished).toHaveBeenCalledTimes(Number(wins));
  });
});

it('writes the log of a fight in one piece at its end', () => {
  const lines = quiet('log');
  quiet('warn');
  useRules({
    skills: [passive(2, Point.FIGHT_BEGIN, '', gives(1))],
    buffs: [{ id: 1, qBuffName: 'Rage', defType: 'ATTR_FACTOR', effectKey: 'ATK', value: '900', duration: '1' }],
  });
  RoundFightUtil.showPrint = true;
  lineUp([fighter({}, 2)], [fighter()]);
  playTurns(1);
  RoundFightUtil.showPrint = false;
  // The switch prints a line of its own when set on and off, so the log is the middle call. With
  // 100 + 900 attack the foe loses its 1000 HP in turn 1.
  expect(lines).toHaveBeenCalledTimes(3);
  expect(lines.mock.calls[1][0]).toMatch(
    /的buff\[Rage\(1\)\+1\]\n {12}ATK\+900\n.*伤害1000，血量\(0\/1000\)，护盾0，死亡，怒气\+5\n.*战斗结束，经过1回合/s,
  );
});
