/*
 * Runs fights in a world that is started once, with one player logged in through a test client,
 * and checks when a challenge charges, sends and settles. Steps reach the game as client messages
 * or direct calls, and what is held back from the player shows what was sent and in which order.
 * The tests share that player, so the exit before each one ends a stay that the last may have
 * left.
 */
import { CM_ExitDungeon, SM_EnterDungeon } from 'com/zkProtocol/dungeon';
import { CM_BattleReportFinish, SM_BattleReportSection } from 'com/zkProtocol/fight';
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { make, toLong } from '../../game/make';
import { Refusal, refuse } from '../../game/notices';
import type { Player } from '../../game/Player';
import { TestClient } from '../../game/TestClient';
import { startWorld, type World } from '../../world';
import { challenge, isInDungeon, nextBout } from './challenge';
import { DUEL_DUNGEON as dungeonType, Monster } from './content';
import { decide } from './reports';
import { monsters, teamOf } from './teams';

let world: World;
let player: Player;

beforeAll(async () => {
  world = await startWorld();
  await TestClient.play(world.url, 'ann');
  [player] = world.game.players.online();
});
afterAll(() => world.close());
beforeEach(() => exit());

const slime = (level = 1) => monsters(world.game, [Monster.GREEN_SLIME], level);
const exit = () => world.game.answer(new CM_ExitDungeon(), player);
/**
 * The default is read at each call, so a bare `finish()` names the newest report of the world.
 * Where two bouts are made ahead, that is the second, so the series test passes its ids.
 */
const finish = (id = world.game.shared.lastReportId) =>
  world.game.answer(make(CM_BattleReportFinish, { id: toLong(id) }), player);
const kindsSent = (step: () => void) => player.hold(step).map((message) => message.constructor);
const bouts = (count: number) => Array.from({ length: count }, () => decide(world.game, teamOf(player), slime()));

it.each([
  ['the end of the playback', () => finish()],
  ['leaving early', exit],
  ['the end of the link', () => world.game.leave(player)],
])('is settled by %s, and by nothing after it', (_, end) => {
  const settle = vi.fn();
  // At level 100 the slime has 200 * 100 * 0.8 = 16000 health, enough for the defeat expected
  // below.
  expect(kindsSent(() => challenge(player, { dungeonType, enemy: slime(100), settle }))).toEqual([
    SM_EnterDungeon,
    SM_BattleReportSection,
  ]);
  // An id other than that of the bout on show must move nothing.
  finish(0);
  expect(settle).not.toHaveBeenCalled();
  end();
  expect(settle).toHaveBeenCalledOnce();
  finish();
  exit();
  world.game.leave(player);
  expect(settle.mock.calls).toMatchObject([[{ won: false, result: 2 }]]);
});

it('takes no price while the last dungeon is not left, and enters none without the price', () => {
  const [pay, settle] = [vi.fn(), vi.fn()];
  expect(() => challenge(player, { dungeonType, enemy: slime(), pay: refuse, settle })).toThrow(Refusal);
  expect(isInDungeon(player)).toBe(false);
  challenge(player, { dungeonType, enemy: slime(), pay, settle });
  finish();
  // The fight is settled, but the stay lasts until the exit, so this is refused before `pay` is
  // reached.
  expect(() => challenge(player, { dungeonType, enemy: slime(), pay, settle })).toThrow(Refusal);
  expect(pay).toHaveBeenCalledOnce();
});

it('shows the bouts of a series in one dungeon, each after the one before', () => {
  const [announce, settle] = [vi.fn(), vi.fn()];
  const [first, second] = bouts(2);
  challenge(player, { dungeonType, bouts: () => [first, second], announce, settle });
  expect(kindsSent(() => finish(first.reportId))).toEqual([SM_BattleReportSection]);
  // The second bout is on show by now, so a repeated word on the first must not skip it.
  finish(first.reportId);
  expect(settle).not.toHaveBeenCalled();
  finish(second.reportId);
  expect([announce.mock.calls, settle.mock.calls.length]).toEqual([[[0], [1]], 1]);
});

it('lets a mode ask for the bouts itself, and settles a series without any on the spot', () => {
  const settle = vi.fn();
  expect(kindsSent(() => challenge(player, { dungeonType, bouts: () => [], settle }))).toEqual([]);
  // The empty series left no stay behind, so this one can start without an exit.
  expect(kindsSent(() => challenge(player, { dungeonType, bouts: () => bouts(1), isAskedFor: true, settle }))).toEqual([
    SM_EnterDungeon,
  ]);
  expect(kindsSent(() => nextBout(player))).toEqual([SM_BattleReportSection]);
  finish();
  expect(settle).toHaveBeenCalledOnce();
  // The only bout has been sent, so the first call settles and the second finds that done.
  nextBout(player);
  nextBout(player);
  expect(settle).toHaveBeenCalledTimes(2);
});
