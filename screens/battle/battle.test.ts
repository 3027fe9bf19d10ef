/*
 * Plays fights through the running client: reports go in as server messages, time is moved on,
 * buttons are tapped, and the outcome is read from hit points, screens, notices and the messages
 * sent. The helpers build reports whose length is known, so that a test can reckon how long to
 * wait; the last group also has the game world decide fights. Reading `game.sent()` takes the
 * messages away, while reading one kind leaves the others, so the order of the reads matters. A
 * new `game` is set up before a test starts.
 */
import { DungeonCfgObj } from 'ResourceSystem/data/DungeonCfgObj';
import { SkillCfgObj } from 'ResourceSystem/data/SkillCfgObj';
import type { Message } from 'com/common/connect/structure/Message';
import { long } from 'com/common/connect/utils/long';
import { ModuleUtil } from 'com/f1/ui/ModuleUtil';
import { BattleReportControl } from 'com/game/battleReport/control/BattleReportControl';
import { BattleMapControl } from 'com/game/battleVision/control/BattleMapControl';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import { action, buff, hit, report, role } from 'com/game/battleVision/testReports';
import { UnitState } from 'com/game/battleVision/view/BattleUnitBaseView';
import { FlyNumber } from 'com/game/battleVision/view/FlyNumber';
import { ballOf } from 'com/game/battleVision/vo/ballFlight';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { UserObj } from 'com/game/model/UserObj';
import { PersonBossControl } from 'com/game/PersonBoss/control/PersonBossControl';
import { DamageType } from 'com/game/RoundFight/constant/DamageType';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { VarrowRoadModel } from 'com/game/varrowRoad/model/VarrowRoadModel';
import { CM_ExitDungeon, SM_EnterDungeon } from 'com/zkProtocol/dungeon';
import {
  type BattleReportVO,
  CM_BattleReport,
  CM_BattleReportFinish,
  SM_BattleReportLoad,
  SM_BattleReportSection,
} from 'com/zkProtocol/fight';
import { CM_BattleReportBundle, SM_BattleReportBundleSignal } from 'com/zkProtocol/fightbundle';
import { SM_Notify_Message } from 'com/zkProtocol/notify';
import { ByteBuffer, LocalStorage, timerDungoen } from 'engine';
import { type Play, play, quiet } from 'tests/play';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { challenge } from 'world/features/battle/challenge';
import { DUEL_DUNGEON, Monster, REPORT_GONE, Skill, STILL_FIGHTING } from 'world/features/battle/content';
import { decide } from 'world/features/battle/reports';
import { monsters, teamOf } from 'world/features/battle/teams';
import { make } from 'world/game/make';
import { toNotice } from 'world/game/notices';
import type { BattleMapPanel } from './BattleMapPanel';

const MAP = 'BattleMapPanel';
const [PERSONAL_BOSS, ROAD, ARENA] = [5, 8, 300];
/**
 * Buttons are found by their label, so the tests depend on the Chinese texts being shown.
 */
const [LEAVE, SKIP] = ['离开', '跳过'];

/**
 * The tens of these numbers are the camp and the units the station: 21 is camp 2, station 1, the
 * unit whose hit points `enemyHp` reads.
 */
const pair = () => [role(11, Monster.RED_SLIME), role(21, Monster.RASCAL)];
/**
 * Takes 100 from the foe's 1000, so the hit points left tell how many blows were shown: 700 means
 * three.
 */
const blow = (ringIndex = 1) => action(11, Skill.SWING, [hit(21, 100)], { ringIndex });
/** A blow takes 850 ms, and the pauses around a fight 1300. */
const blows = (count: number) =>
  report(
    pair(),
    Array.from({ length: count }, (_, i) => blow(i + 1)),
  );

let game: Play;
// The helpers below read `game` when they are called, so they work on the game of the current
// test.
beforeEach(async () => {
  game = await play();
});

const dungeonType = () => DungeonControl.ins.curDungeonType;
/**
 * Asks for the model anew at every call, since a later report brings other units; it is undefined
 * while nobody stands there.
 */
const enemyHp = () => BattleVisionControl.ins.GetModel().GetRole(2, 1)?.hp;
/**
 * Type 0 stands for being in no dungeon, which is how a fight that was left is told from one that
 * merely ended.
 */
const untilLeft = () => game.until(() => dungeonType() === 0);
const enter = (type = DUEL_DUNGEON) => game.receive(SM_EnterDungeon, { dungeonType: type, mapId: 1 });
const section = (reportVO: BattleReportVO) => game.receive(SM_BattleReportSection, { reportVO });
/**
 * Unlike `section`, this needs no `enter` before it, as the message names the dungeon and map
 * itself. `more` is spread last, so a test can replace either of them.
 */
const record = (reportVO: BattleReportVO, more: Partial<SM_BattleReportLoad> = {}) =>
  game.receive(SM_BattleReportLoad, { dungeonType: DUEL_DUNGEON, mapId: 1, reportVO, ...more });

function embedded(message: Message): ByteBuffer {
  const bytes = new ByteBuffer();
  // The id goes before the body, because the reader has to know the kind of message before it can
  // read the rest.
  bytes.writeInt16(message.getId());
  bytes.writeBytes(message.write());
  return bytes;
}
const notice = (id: number) => embedded(make(SM_Notify_Message, { infos: toNotice(id) }));

/** Keeps the screens from coming until the function given is called. */
function holdScreens(): () => void {
  // The stub loads nothing but still records who asked, which is what lets the screens come later.
  const loading = vi.spyOn(ModuleUtil.ins, 'loadJsByClass').mockImplementation(() => {});
  return () => {
    // The calls are copied first, since restoring the mock also clears its record. They are then
    // repeated on the real method, in their old order.
    const calls = [...loading.mock.calls];
    loading.mockRestore();
    for (const call of calls) ModuleUtil.ins.loadJsByClass(...call);
  };
}

describe('a live fight', () => {
  it('waits for a late section, ends on an empty one, and tells the server once', async () => {
    await enter();
    await section(report(pair(), [blow()], { isEnd: 0 }));
    // One blow and the pause before it fit into 3000 ms, so playback has run dry and waits when
    // the next section comes.
    await game.pass(3000);
    await section(report([], [blow()], { section: 2, isEnd: 0 }));
    await game.pass(3000);
    // Both blows have landed, 1000 - 2 × 100 = 800, yet nothing is sent, because neither section
    // was marked as the end.
    expect([enemyHp(), game.sent()]).toEqual([800, []]);
    await section(report([], [], { section: 3 }));
    await game.pass(2000);
    // Playback has already made this call by itself after the closing pause; the second one must
    // not send another finish.
    BattleVisionControl.ins.VisionRoundEnd();
    await game.settle();
    expect(game.sent(CM_BattleReportFinish).map(({ id }) => id.toNumber())).toEqual([7]);
  });

  it('can be skipped from its second round, and left when no result comes', async () => {
    await enter();
    await section(blows(20));
    expect(game.texts(MAP)).not.toContain(SKIP);
    // The button is missing during the first round and comes when `ring` has moved on, so the test
    // waits for it instead of reckoning the time.
    await game.until(() => game.texts(MAP).includes(SKIP));
    await game.tap(SKIP);
    await game.pass(9000);
    // Skipping does not apply the blows passed over: of twenty only the first has landed, so 900
    // are left. The finish is sent all the same.
    expect([enemyHp(), game.sent()]).toEqual([900, ['CM_BattleReportFinish']]);
    expect(game.texts(MAP)).not.toContain(LEAVE);
    // The way out is offered only after a grace period for the result: not yet at 9 seconds after
    // the skip, but by 11.
    await game.pass(2000);
    await game.tap(LEAVE);
    expect([game.isOpen(MAP), game.sent()]).toEqual([false, ['CM_ExitDungeon']]);
  });

  it('goes on when a report of another type is refused, whose result never shows', async () => {
    const errors = quiet();
    await enter();
    await section(blows(5));
    await record(blows(1), { dungeonType: ARENA, resultMsg: notice(REPORT_GONE) });
    // Five blows take 5 × 850 + 1300 = 5550 ms, so the fight is over by then, and the refused
    // report's notice would have shown.
    await game.pass(7000);
    expect(errors).toHaveBeenCalledOnce();
    expect([enemyHp(), game.sent(), game.notices]).toEqual([500, ['CM_BattleReportFinish'], []]);
  });

  it('on the road is followed by the next one, once the server knows that it is left', async () => {
    const place = vi.spyOn(VarrowRoadModel.ins, 'GetCurMapId').mockReturnValue(1);
    VarrowRoadModel.ins.isAuto = true;
    await enter(ROAD);
    // The road has moved from map 1 to map 2 by the time the fight is left, so there is a next
    // fight to ask for.
    place.mockReturnValue(2);
    DungeonControl.ins.ExitDungeonMap();
    await game.settle();
    // The order is the point: the exit has to reach the server before the request for the next
    // fight. What may follow these two is not checked.
    expect(game.sent().slice(0, 2)).toEqual(['CM_ExitDungeon', 'CM_AreaBossFight']);
  });

  it('is left although a hook fails', async () => {
    const errors = quiet();
    vi.spyOn(PersonBossControl.ins, 'openEnterPanel').mockImplementation(() => JSON.parse(''));
    await enter(PERSONAL_BOSS);
    DungeonControl.ins.ExitDungeonMap();
    // The failing hook may cost one logged error, but the type must still return to 0 and the map
    // must close.
    expect([dungeonType(), game.isOpen(MAP), errors.mock.calls.length]).toEqual([0, false, 1]);
  });
});

describe('a recorded fight', () => {
  const summon = role(14, 1, { roleType: 5, bindStationId: 1 });
  // Each row gives a name, a report and a map id. However odd the report, the fight has to run to
  // its end and leave the dungeon without help.
  it.each([
    ['no entries', report(pair(), []), 1],
    ['map 0 as the first', blows(1), 0],
    [
      'unknown skill, monster and buff',
      report([role(11, 9), role(21, 9)], [action(11, 9, [hit(21, 5), hit(25, 5)], { endAddBuff: [buff(21, 9)] })]),
      1,
    ],
    [
      'a station without a point',
      report([role(19, Monster.RASCAL), role(29, Monster.RASCAL)], [action(19, Skill.THROW, [hit(29, 5)])]),
      1,
    ],
    ['an entry that cannot be converted', report(pair(), [action(11, Skill.SWING, [null as never])]), 1],
    ['the attack of a summon', report([summon, ...pair()], [action(14, Skill.THROW, [hit(21, 5)])]), 1],
  ])('with %s ends by itself', async (name, reportVO, mapId) => {
    const errors = quiet();
    await record(reportVO, { mapId });
    expect(game.isOpen(MAP)).toBe(true);
    // The longest of the plain cases needs 850 + 1300 = 2150 ms, so a fight still open after 3000
    // ms is stuck.
    await game.pass(3000);
    expect([game.isOpen(MAP), game.sent()]).toEqual([false, ['CM_ExitDungeon']]);
    const lines = errors.mock.calls.map(([line]) => String(line));
    // Complaints about a missing monster or an entry that cannot be played are expected here.
    // Other errors fail the test, and `name` tells which row it was.
    expect(
      lines.filter((line) => !/没有怪物|cannot be played/.test(line)),
      name,
    ).toEqual([]);
  });

  it('with a ball that has no speed hits at once', async () => {
    // A distance divided by a speed of 0 gives Infinity, and a step that long would keep playback
    // from ever reaching the end of the fight.
    ballOf(SkillCfgObj.ins.GetSkillCfgById(Skill.THROW)!)!.ballSpeed = 0;
    await record(report(pair(), [action(11, Skill.THROW, [hit(21, 100)])]));
    await game.pass(3000);
    expect([enemyHp(), dungeonType()]).toEqual([900, 0]);
  });

  it('leads who steals life to his foe, not to himself', async () => {
    // The healing entry names the attacker himself and stands first in the list, so taking the
    // first target as the place to run to would leave him at home.
    const stolen = hit(11, -1, { realHurt: -1, cure: 50, hurtType: [DamageType.CURE_SUCK_BLOOD] });
    await enter();
    await section(report(pair(), [action(11, Skill.SWING, [stolen, hit(21, 100)])]));
    // Stops at the moment the blow lands, when the attacker must still be away from his station.
    await game.until(() => enemyHp() === 900);
    const home = 198;
    // Camp 1 stands on the left and its foe at 378, so an x above 198 means that he has moved
    // towards the foe.
    expect(game.screen<BattleMapPanel>(MAP).GetRoleByCampAndStation(1, 1)?.x).toBeGreaterThan(home);
  });

  it('lets the dead lie, although no figure ever comes to play an attack', async () => {
    await enter();
    // The hit takes all 1000 from the foe and the counter takes 1000 from the attacker, so both
    // die in one action.
    await section(report(pair(), [action(11, Skill.SWING, [hit(21, 1000, { counterBackHurt: -1000 })])]));
    await game.pass(2000);
    const views = [1, 2].map((camp) => game.screen<BattleMapPanel>(MAP).GetRoleByCampAndStation(camp, 1));
    // Both must be dead on their own stations, 198 and 378: the attacker may not be left lying
    // where he struck.
    expect(views.map((view) => [view?.GetState(), view?.x])).toEqual([
      [UnitState.DEAD, 198],
      [UnitState.DEAD, 378],
    ]);
  });

  it('applies its extra message at once and its result at the end, never that of an earlier fight', async () => {
    await record(blows(1), { resultMsg: notice(REPORT_GONE), extraMsg: notice(STILL_FIGHTING) });
    // Only the extra message has been applied so far; the result is held back until the blow has
    // been shown.
    expect(game.notices).toEqual([STILL_FIGHTING]);
    await game.pass(3000);
    // A fight that brings a result is not left by itself, so the type is still that of the duel.
    expect([game.notices, dungeonType()]).toEqual([[STILL_FIGHTING, REPORT_GONE], DUEL_DUNGEON]);
    // This fight is replaced before it can end, so its result must be dropped. The count of
    // notices stays at 2, and 900 hit points belong to the single blow of the last report.
    await record(blows(9), { resultMsg: notice(REPORT_GONE) });
    await record(blows(1));
    await untilLeft();
    expect([game.notices.length, enemyHp()]).toEqual([2, 900]);
  });

  it('of a bundle asks for the next, until one brings the result', async () => {
    await game.receive(SM_BattleReportBundleSignal, { dungeonType: DUEL_DUNGEON, bundleId: long.ONE });
    await record(blows(1));
    await untilLeft();
    // The signal causes the first request. The second follows only after the exit, when the report
    // without a result has been played.
    expect(game.sent()).toEqual(['CM_BattleReportBundle', 'CM_ExitDungeon', 'CM_BattleReportBundle']);
    await record(blows(1), { resultMsg: notice(REPORT_GONE) });
    await game.pass(3000);
    // The report with the result has closed the bundle, so a later fight without one must not set
    // off another request.
    await record(blows(1));
    await untilLeft();
    expect(game.sent(CM_BattleReportBundle)).toEqual([]);
  });

  it('that is broken off takes the rest of its bundle along', async () => {
    await game.receive(SM_BattleReportBundleSignal, { dungeonType: DUEL_DUNGEON, bundleId: long.ONE });
    await record(blows(9));
    await game.reconnect();
    // This is the request made for the signal. Breaking off must not add a second one, neither now
    // nor after the next fight.
    expect(game.sent(CM_BattleReportBundle)).toHaveLength(1);
    await record(blows(1));
    await untilLeft();
    expect(game.sent(CM_BattleReportBundle)).toEqual([]);
  });
});

describe('the battle map', () => {
  it('shows a fight that began before it came', async () => {
    const release = holdScreens();
    await record(blows(3));
    // Three blows need 3 × 850 + 1300 = 3850 ms, so the map comes later than the whole fight would
    // have lasted, and still all three have to count.
    await game.pass(5000);
    release();
    await untilLeft();
    expect(enemyHp()).toBe(700);
  });

  it('stays shut when it comes after the fight was left', async () => {
    const release = holdScreens();
    await record(blows(3));
    DungeonControl.ins.ExitDungeonMap();
    release();
    // Waits long enough for a late opening to show itself; `opened` also catches a screen that
    // came and was shut again.
    await game.pass(45_000);
    expect(game.opened).toEqual([]);
  });

  it('stays shut when it is closed while its atlases come back', async () => {
    const { ins: control } = BattleMapControl;
    await record(blows(1));
    control.mapPanel?.addUseAltass('res/_tugwar.json');
    await untilLeft();
    await game.pass(70_000);
    control.OpenMapPanel();
    // The panel is not open right after the call, which shows that the opening is still under way.
    // Closing it now has to cancel that, or it would appear later.
    expect(control.IsMapPanelOpen()).toBe(false);
    control.CloseMapPanel();
    await game.pass(1000);
    expect(control.IsMapPanelOpen()).toBe(false);
  });

  it('is not needed for a result, nor for the way out', async () => {
    const errors = quiet();
    holdScreens();
    await enter();
    await section(blows(3));
    // The screens are never released here. The fight must give up waiting for them, with one
    // error, and still report its finish.
    await game.pass(31_000);
    expect([game.sent(), errors.mock.calls.length]).toEqual([['CM_BattleReportFinish'], 1]);
    await game.pass(10_000);
    await enter(ARENA);
    // Entering a dungeon of another type works only if the old fight has let go, although no map
    // ever came.
    expect(dungeonType()).toBe(ARENA);
  });
});

describe('the speed', () => {
  const key = () => `battleSpeed${UserObj.ins.playerInfo.personId}`;

  // Text that is no number and a negative speed both fall back to 1; a valid speed is kept.
  it.each([
    ['abc', 1],
    ['-1', 1],
    ['2', 2],
  ])('stored as "%s" is %i', async (stored, speed) => {
    LocalStorage.setItem(key(), stored);
    // The speed is stored before the reload, so that the client finds it as it starts.
    await game.reload();
    await enter();
    expect(timerDungoen.scale).toBe(speed);
  });

  it('is chosen once for all fights, and at 4 they take a quarter of the time', async () => {
    // Measures from the report to the exit, so the pauses at both ends have to shrink with the
    // speed as well.
    const timeOfFight = async () => {
      const start = Date.now();
      await record(blows(9));
      await untilLeft();
      return Date.now() - start;
    };
    const usual = await timeOfFight();
    await record(blows(2));
    // The button on the map shows the current speed and opens the choice, from which ×4 is then
    // taken.
    await game.tap('×1');
    await game.tap('×4');
    await untilLeft();
    expect(LocalStorage.getItem(key())).toBe('4');
    // One digit of precision allows a difference of less than 0.05, enough for rounding to whole
    // timer ticks.
    expect((await timeOfFight()) / usual).toBeCloseTo(0.25, 1);
  });

  it('that a type of dungeon forces can be changed for one fight, and steps along the list', async () => {
    const vision = BattleVisionControl.ins;
    vi.spyOn(DungeonCfgObj.ins, 'GetForceSpeed').mockReturnValue(1.5);
    await enter();
    const speeds = [timerDungoen.scale];
    const changes = [
      () => vision.ForceSpeedFaster(),
      () => vision.ForceSpeedSlower(),
      () => vision.SetDungeonSpeed(DUEL_DUNGEON, 64),
      () => vision.ForceSpeedFaster(),
      () => vision.SetDungeonSpeed(DUEL_DUNGEON, Number.NaN),
    ];
    for (const change of changes) {
      change();
      speeds.push(timerDungoen.scale);
    }
    // A step down from 0.125 and a step up from 64 change nothing, and NaN is ignored. The storage
    // stays empty, because a change under a forced speed holds for this fight alone.
    expect([speeds, LocalStorage.getItem(key())]).toEqual([[1.5, 0.125, 0.125, 64, 64, 64], null]);
  });

  it('is not left at a pause for the next fight', async () => {
    await record(blows(2));
    await game.tap('×1');
    await game.tap('暂停');
    await game.pass(20_000);
    // Twenty seconds would be plenty for two blows, so full hit points prove that battle time
    // stands still.
    expect(enemyHp()).toBe(1000);
    // Leaves while the pause is still on. The next fight has to run at once, and the speed dialog
    // must have closed with the old one.
    DungeonControl.ins.ExitDungeonMap();
    await record(blows(2));
    await untilLeft();
    expect([enemyHp(), game.isOpen('BattleSpeedView')]).toEqual([800, false]);
  });
});

describe('with the world', () => {
  const slime = () => monsters(game.world.game, [Monster.GREEN_SLIME], 1);
  // Decides a fight without showing it, so that the world has a report under this id to replay.
  const keptId = () => decide(game.world.game, teamOf(game.player), slime()).report.reportId;
  const replay = (...ids: long[]) =>
    BattleReportControl.ins.ReplaySharedBattleReport(DUEL_DUNGEON, ids, long.ONE, [], []);

  it.each([
    ['a link cut before the map has come', true, 'reconnect'],
    ['a link cut in mid-fight', false, 'reconnect'],
    ['a reload in mid-fight', false, 'reload'],
  ] as const)('%s settles once and frees both sides', async (_, isEarly, comeBack) => {
    const release = isEarly ? holdScreens() : () => {};
    const settle = vi.fn();
    challenge(game.player, { dungeonType: ARENA, enemy: slime(), settle });
    // Half a second is less than one blow, so the link is cut or the page reloaded before the
    // fight can end.
    await game.pass(500);
    await game[comeBack]();
    release();
    expect([dungeonType(), game.isOpen(MAP), settle.mock.calls.length]).toEqual([0, false, 1]);
    TreasureBoxControl.ins.openBox(1);
    await game.until(() => game.isOpen('TreasureBoxCompareView'));
    challenge(game.player, { dungeonType: DUEL_DUNGEON, enemy: slime(), settle });
    await game.until(() => settle.mock.calls.length === 2);
    // Two fights have settled but only one finish was sent: the one cut short settles without word
    // from the client.
    expect(game.sent(CM_BattleReportFinish)).toHaveLength(1);
  });

  it('a box that waits for its answer gives way to a fight, and comes back', async () => {
    TreasureBoxControl.ins.openBox(1);
    await game.until(() => game.isOpen('TreasureBoxCompareView'));
    await record(blows(1));
    expect(game.isOpen('TreasureBoxCompareView')).toBe(false);
    await untilLeft();
    await game.until(() => game.isOpen('TreasureBoxCompareView'));
  });

  it('a list of replays passes over an empty id and ends with its result, which can be watched again', async () => {
    // The empty id in the middle is passed over without a request, which is why only two reports
    // are asked for.
    replay(keptId(), long.ZERO, keptId());
    await game.until(() => game.isOpen('BattleReplayResultPanel'), 120_000);
    expect(game.sent()).toEqual(['CM_BattleReport', 'CM_BattleReport', 'CM_ExitDungeon']);
    await game.tap('再看一次');
    await game.tap(SKIP);
    await game.tap('确定');
    // Watching again sends no exit of its own; the only one here follows the confirmation at the
    // end.
    expect([dungeonType(), game.sent()]).toEqual([0, ['CM_BattleReport', 'CM_ExitDungeon']]);
  });

  it.each([
    ['runs', 'BattleMapPanel'],
    ['has ended', 'BattleReplayResultPanel'],
  ])('a replay that %s gives way to a fight of the player, of whatever type', async (_, screen) => {
    // The first type is that of the replay itself, the second another, since entering the same
    // type could be mistaken for going on with the replay.
    for (const type of [DUEL_DUNGEON, ARENA]) {
      replay(keptId());
      await game.until(() => game.isOpen(screen));
      // Takes away what the replay has sent, so that the check further down sees the messages of
      // the player's fight alone.
      game.sent();
      const settle = vi.fn();
      challenge(game.player, { dungeonType: type, enemy: slime(), settle });
      await game.settle();
      expect([dungeonType(), game.isOpen(MAP), game.isOpen('BattleReplayResultPanel')]).toEqual([type, true, false]);
      await game.until(() => settle.mock.calls.length > 0);
      expect(game.sent()).toEqual(['CM_BattleReportFinish']);
      DungeonControl.ins.ExitDungeonMap();
      await game.settle();
    }
  });

  it('a replay that comes late leaves the fight of the player alone', async () => {
    const errors = quiet();
    const settle = vi.fn();
    challenge(game.player, { dungeonType: DUEL_DUNGEON, enemy: slime(), settle });
    // Asked for while the fight is on, the replay is refused with one error, and the fight still
    // settles.
    replay(keptId());
    await game.until(() => settle.mock.calls.length > 0);
    expect(errors).toHaveBeenCalledOnce();

    // From the result it can be watched.
    game.sent();
    // Older messages were taken away just before, so the finish awaited here can only come from
    // this replay.
    replay(keptId());
    await game.until(() => game.sent(CM_BattleReportFinish).length > 0);
  });

  it('the sample fight of a new player has a banner, a buff icon, a heal, a revival and a summon', async () => {
    const names = vi.spyOn(FlyNumber, 'PlayFlyNameEffect');
    await game.run('fight');
    const model = BattleVisionControl.ins.GetModel();
    const [hero, foe] = [model.GetSelfRoles()[0], model.GetEnemyRoles()[0]];
    const seen = new Set<string>();
    // The listeners are set after the fight has begun and before time moves on, so that nothing
    // shown later is missed.
    hero.on('ROLE_VISION_MARK_BUFF_CHANGED', null, () => seen.add('icon'));
    hero.on('ROLE_FLY_NUMBER', null, (value) => seen.add(value > 0 ? 'heal' : 'hit'));
    foe.on('ROLE_REBIRTH', null, () => seen.add('revival'));
    // The dodge is counted on the foe's side, while the hero's own numbers tell a heal from a hit
    // by their sign.
    foe.on('ROLE_FLY_NUMBER', null, (_, types) => types.includes(DamageType.DODGE) && seen.add('miss of the summon'));
    await untilLeft();
    // Sorted, because the test asks that each of these happens, not in which order.
    expect([...seen].sort()).toEqual(['heal', 'hit', 'icon', 'miss of the summon', 'revival']);
    expect(names).toHaveBeenCalled();
  });

  it('the bouts of a series follow one another on one map', async () => {
    const { game: server } = game.world;
    const settle = vi.fn();
    const bouts = () => [1, 2, 3].map(() => decide(server, teamOf(game.player), slime()));
    challenge(game.player, { dungeonType: DUEL_DUNGEON, bouts, settle });
    await game.until(() => settle.mock.calls.length > 0, 120_000);
    // Each bout is finished under its own id and in order, while the map was opened just once for
    // the three.
    expect([game.sent(CM_BattleReportFinish).map(({ id }) => id.toNumber()), game.opened]).toEqual([[1, 2, 3], [MAP]]);
  });

  it('the rest of a list that has broken off follows no later fight', async () => {
    // No report is kept under 999, so the list breaks off at its first entry and the second id
    // must never be asked for.
    replay(long.fromNumber(999), keptId());
    await game.settle();
    expect(game.notices).toEqual([REPORT_GONE]);
    await record(blows(1));
    await untilLeft();
    // The one request is that for 999, and the one exit belongs to the fight played afterwards.
    expect([game.sent(CM_BattleReport).length, game.sent(CM_ExitDungeon).length]).toEqual([1, 1]);
  });
});
