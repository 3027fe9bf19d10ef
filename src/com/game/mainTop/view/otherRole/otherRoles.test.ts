/*
 * Checks the other players from the inside out: first the schedule, the spreading and the choice
 * of goals as plain functions, then the whole strip on an opened screen. The plain functions get a
 * fixed date or a fixed random number, so their results are exact. On the strip chance stays real,
 * and the tests check limits instead: how many show, how far they go and where they stay. There
 * `tell` plays the server's answer and `pass` drives the timers.
 */
import type { SCANTIMERESOURCE } from 'ResourceSystem/csv';
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { long } from 'com/common/connect/utils/long';
import { testScene } from 'com/f1/ui/testScene';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { MainSceneModel } from 'com/game/mainTop/model/MainSceneModel';
import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { UserObj } from 'com/game/model/UserObj';
import { ServerDate } from 'com/utils/ServerDate';
import { ToolKit } from 'com/utils/ToolKit';
import { BackgroundVO } from 'com/zkProtocol/background';
import { timer } from 'engine';
import { play } from 'tests/play';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import type { MainOtherRoleCell } from './MainOtherRoleCell';
import type { MainOtherRoleData } from './MainOtherRoleData';
import { findGoal, placePlayers } from './placing';
import { findScan } from './schedule';

/**
 * Equals the number that `players` gives to its third entry, so a list of three or more contains
 * the player himself.
 */
const OWN = 3;
const players = (count: number) =>
  Array.from({ length: count }, (_, i) =>
    Object.assign(new BackgroundVO(), { playerId: long.fromNumber(i + 1), nickName: `p${i + 1}`, dezarType: 1 }),
  );
const row = (id: number, openAndEndTime: string, area = '0,500', value = '1') =>
  ({ id, openAndEndTime, area, value }) as SCANTIMERESOURCE;

afterEach(() => {
  vi.restoreAllMocks();
});

describe('the schedule', () => {
  // The number before the semicolon is the day, counted from Sunday as 1, so this row holds on the
  // Sunday used below.
  const lunch = row(1, '1;12:00_14:00,18:00_19:00');
  // A negative number counts days since the server opened: -3 is the third day, which the spy
  // below makes today.
  const thirdDay = row(2, '-3;15:00_16:00');
  const always = row(3, '');
  // 26 July 2026 is a Sunday.
  it.each([
    ['in a window', [lunch, always], '2026-07-26 13:00:40', 1, 3600],
    ['between two windows', [lunch, thirdDay], '2026-07-26 14:00', null, 3600],
    ['before the first of several windows', [lunch, thirdDay], '2026-07-26 11:30', null, 1800],
    ['in a window that an earlier row will take over', [lunch, row(4, '0;10:00_20:00')], '2026-07-26 11:00', 4, 3600],
    ['outside all windows of the day', [lunch, always], '2026-07-26 20:00', 3, 1800],
    ['on another weekday', [lunch], '2026-07-27 13:00', null, 1800],
  ])('%s', (_, rows, date, id, delay) => {
    // Seconds are ignored, so 13:00:40 still waits the full 3600 until 14:00. At 14:00 the window
    // is already over, and the next begins at 15:00. At 11:00 row 4 would hold until 20:00, but
    // lunch stands before it and takes over at 12:00, hence 3600. With nothing more to come the
    // delay is the usual 1800.
    vi.spyOn(ToolKit, 'getServerDate').mockReturnValue(ServerDate.parse(date));
    vi.spyOn(TimeLimit, 'openServerDay', 'get').mockReturnValue(3);
    const scan = findScan(rows);
    expect([scan.row?.id ?? null, scan.delay]).toEqual([id, delay]);
  });
});

describe('the places', () => {
  it.each([
    [8, '1_1', [4, 4]],
    [8, '2_1', [6, 2]],
    [1, '1_1', [1, 0]],
    [0, '1_1', [0, 0]],
  ])('of %i players by the weights %s', (count, weights, expected) => {
    // A share is rounded up and the last stretch takes what is left. Eight players at 2 to 1 give
    // 5.33 for the first stretch, so 6 stand there and 2 in the other; a single player at even
    // weights has a share of 0.5 and goes to the first.
    const placed = placePlayers(row(1, '', '0,100_1000,1100', weights), players(count));
    // Equal places also prove that nobody is on his way right after being placed.
    const inStretch = (from: number, to: number) =>
      placed.filter(({ curPosX, nextPosX }) => curPosX === nextPosX && curPosX >= from && curPosX <= to).length;
    expect([inStretch(0, 100), inStretch(1000, 1100)]).toEqual(expected);
    // Nobody is lost and nobody is placed twice.
    expect(new Set(placed.map(({ data }) => data)).size).toBe(count);
  });

  it.each([
    ['free', [], 100],
    ['close to another player', [95], 130],
    ['close to two in a row', [95, 135], 160],
    ['close to one at the end of the stretch', [100, 130, 160, 190], 200],
  ])('that a player goes to, %s', (_, others, goal) => {
    // Half of a stretch from 0 to 200 makes 100 the first choice. A player at 95 is closer than
    // 10, so the goal moves on by 30 to 130, and one at 135 pushes it to 160. In the last case 190
    // is taken too, and 220 would leave the stretch, so its end, 200, is used.
    vi.spyOn(Math, 'random').mockReturnValue(0.5);
    const walker = { minPosX: 0, maxPosX: 200, curPosX: 100 } as MainOtherRoleData;
    // The walker is in the list himself and stands right on the goal, which must not count as
    // taken.
    const all = [walker, ...others.map((curPosX) => ({ curPosX }) as MainOtherRoleData)];
    expect(findGoal(walker, all)).toBe(goal);
  });
});

it('are asked for again when the answer was lost with the link', async () => {
  const game = await play();
  const { trouble } = game.world.game;
  // Holds the answer back long enough that the reload ends without a list; only a new request
  // after the reconnect can bring one.
  trouble.delayMs = 1000;
  await game.reload();
  expect(MainSceneModel.ins.roleList).toBeNull();
  trouble.delayMs = 0;
  await game.reconnect();
  expect(MainSceneModel.ins.roleList).not.toBeNull();
});

describe('on the strip', () => {
  let view: MainInterfaceTopUI;
  const shown = () =>
    (view.mapOtherRole._children as MainOtherRoleCell[]).filter(({ mainOtherRoleData }) => mainOtherRoleData);
  // Steps of 10 ms are finer than the 20 ms tick of the walk, so each tick gets its own update.
  const pass = (ms: number) => {
    for (const end = testScene.now + ms; testScene.now < end; testScene.now += 10) timer.update();
  };
  // The list is set first, because the listener reads it from the model and not from the event.
  const tell = (list: BackgroundVO[]) => {
    MainSceneModel.ins.roleList = list;
    MainTopControl.ins.event('ON_BACKGROUND_INFO_CHANGE');
  };

  beforeEach(async () => {
    testScene.start();
    CustomUiManager.ins.init();
    vi.spyOn(BaseProtocol.prototype as any, 'request').mockImplementation(() => {});
    quiet('error', 'log', 'info', 'warn');
    const values = { 200601: '80', 200603: '[50,90]', 200604: '8', 200605: '2_4' };
    // Scale 80 percent, 50 to 90 pixels a second, at most 8 players, pauses of 2 to 4 seconds. The
    // schedule row names no time and is therefore in force at any hour, whatever the date of the
    // run.
    useTables({
      CONFIGVALUE: Object.entries(values).map(([id, content]) => ({ id: Number(id), content })),
      PLAYEREXCHANGERESOURCE: [1, 2].map((id) => ({ id, mapSort: id, rolePos: [480, 420] })),
      SCANTIMERESOURCE: [{ id: 1, area: '200,700', value: '1' }],
    });
    UserObj.ins.playerInfo.personId = long.fromNumber(OWN);
    MainTopControl.ins.open();
    await testScene.pass(20);
    view = MainTopControl.ins.mainTopBox!;
    pass(300);
  });
  afterEach(async () => {
    view.destroy();
    await testScene.pass();
    testScene.end();
  });

  it('shows the others, and never the player himself', () => {
    tell(players(OWN));
    expect(
      shown()
        .map(({ mainOtherRoleData }) => mainOtherRoleData!.data!.nickName)
        .sort(),
    ).toEqual(['p1', 'p2']);
  });

  it('shows no more than five, and nobody out of view', () => {
    tell(players(20));
    expect(shown().length).toBe(5);
    view.mainSceneMoveHandler.offsetPosX = 1400;
    view.mainOtherRoleHandler.onMapPosChange();
    expect(shown().length).toBe(0);
    view.mainSceneMoveHandler.offsetPosX = 200;
    view.mainOtherRoleHandler.onMapPosChange();
    // Five children after the view has gone and come back mean that the waiting cells were used
    // again and no new ones were added.
    expect([shown().length, view.mapOtherRole.childCount]).toEqual([5, 5]);
  });

  it('sends one after another for a walk, at their pace and within their stretch', () => {
    tell(players(8));
    // Keyed by the record and not by the cell, since a cell can pass to another player in between.
    const places = () => new Map(shown().map((cell) => [cell.mainOtherRoleData!, cell.x]));
    let walkers = 0;
    for (let second = 0; second < 60; second++) {
      const before = places();
      pass(1000);
      const moved = shown().filter((cell) => before.get(cell.mainOtherRoleData!) !== cell.x);
      for (const { x, mainOtherRoleData } of moved) {
        // Speeds stay below 91 pixels a second; 93 leaves room for one extra tick of at most 1.82.
        expect(Math.abs(x - before.get(mainOtherRoleData!)!)).toBeLessThanOrEqual(93);
        expect(x >= 200 && x <= 700).toBe(true);
      }
      walkers += moved.length;
    }
    // Counts a walker once for each second in which he moved, so a long walk counts several times.
    expect(walkers).toBeGreaterThan(5);
  });
});
