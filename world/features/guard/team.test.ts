/*
 * Checks which guards join a fight and at which station, for a real player and for the made-up
 * ones.
 */
import { RoleType } from 'com/game/battleVision/constant/codes';
import { expect, it } from 'vitest';
import type { Player } from '../../game/Player';
import { TestPlayer, testServer } from '../../game/testServer';
import { type Team, teamOf } from '../battle/teams';
import { kinds } from './content';
import { newGuard } from './guards';
import { teamWith } from './team';

const guardsIn = ({ fighters }: Team) =>
  fighters.filter(({ roleType }) => roleType === RoleType.GUARD).map(({ configId, station }) => [configId, station]);

/**
 * Takes an index into kinds, not a kind id. It sets the position on the very object that newGuard
 * returned, without going through the position request and its checks.
 */
function own(player: Player, kind: number, position = 0) {
  return Object.assign(newGuard(player, kinds[kind].id), { position });
}

it('sends the guards of the battle positions into every fight, and others only where a mode chooses them', () => {
  const game = testServer();
  const { player } = new TestPlayer(game);
  own(player, 0, 3);
  own(player, 1, 1);
  const idle = own(player, 2);
  // Position 3 gives station 3 + 3 - 1 = 5 and position 1 gives station 3. The fighters come in
  // the order of owning, not of station.
  expect(guardsIn(teamOf(player))).toEqual([
    [kinds[0].id, 5],
    [kinds[1].id, 3],
  ]);
  // The chosen guard replaces both placed ones and takes the first station, though its own
  // position is 0.
  expect(guardsIn(teamWith(player, [idle]))).toEqual([[kinds[2].id, 3]]);
});

it('gives made-up players no more guards than their level allows', () => {
  const guards = testServer().players.madeUp.map((rival) => [rival.state.growth.level, guardsIn(teamOf(rival)).length]);
  for (const [level, count] of guards) expect(count).toBe([12, 15, 20].filter((least) => level >= least).length);
  // The loop alone would pass on an empty list; this also makes sure that the last rival reaches
  // all three thresholds.
  expect(guards.at(-1)).toEqual([70, 3]);
});
