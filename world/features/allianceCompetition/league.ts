import { MINUTE } from '../../game/Clock';
import type { GameServer } from '../../game/GameServer';
import type { Player } from '../../game/Player';
import { type Alliance, membersOf, opponentOf } from '../alliance/alliances';
import { scoreOf } from '../growth/server';

/** A season of the competition: one round against a made-up alliance, at the same time for all. */

export interface Fight {
  route: number;
  index: number;
  ownId: number;
  enemyId: number;
  won: boolean;
  at: number;
}

/** An alliance's part in the season. */
interface Entry {
  /** By player id. */
  routes: Record<number, number>;
  fights: Fight[];
}

declare module '../../game/feature' {
  interface SharedState {
    /** `step` counts the phases of all seasons. Entries and experience go by alliance id. */
    league: { step: number; entries: Record<number, Entry>; experience: Record<number, number> };
  }
}

export const Phase = { ENROLMENT: 1, MATCHING: 2, PREPARING: 3, FIGHTING: 4, OVER: 13 };
export const phases = Object.values(Phase);
export const PHASE_MS = 2 * MINUTE;
export const ROUTES = [1, 2, 3];

export function stepAt(time: number): number {
  return Math.floor(time / PHASE_MS);
}

export function phaseOf({ shared }: GameServer): number {
  return phases[shared.league.step % phases.length];
}

export function phaseEnd({ shared }: GameServer): number {
  return (shared.league.step + 1) * PHASE_MS;
}

/** When a phase of this season begins. */
export function phaseStart({ shared }: GameServer, phase: number): number {
  const { step } = shared.league;
  return (step - (step % phases.length) + phases.indexOf(phase)) * PHASE_MS;
}

export function entryOf({ shared }: GameServer, { id }: Alliance): Entry {
  return (shared.league.entries[id] ??= { routes: {}, fights: [] });
}

/** 0 for who has not enrolled. Made-up members always have. */
export function routeOf({ game, state, isMadeUp }: Player, alliance: Alliance): number {
  if (isMadeUp) return ROUTES[alliance.members.findIndex(({ id }) => id === state.id) % ROUTES.length];
  return entryOf(game, alliance).routes[state.id] ?? 0;
}

export function playersOn(game: GameServer, alliance: Alliance, route: number): Player[] {
  return membersOf(game, alliance).filter((member) => routeOf(member, alliance) === route);
}

/** Everybody fights once, and the higher battle score wins. */
export function decideFights(game: GameServer, alliance: Alliance): Fight[] {
  const enemies = membersOf(game, opponentOf(game, alliance));
  return ROUTES.flatMap((route) =>
    playersOn(game, alliance, route).map((own, index) => {
      const enemy = enemies[(route + index * ROUTES.length) % enemies.length];
      return {
        route,
        index,
        ownId: own.state.id,
        enemyId: enemy.state.id,
        won: scoreOf(own) > scoreOf(enemy),
        at: game.now,
      };
    }),
  );
}

export function tally(fights: readonly Fight[]) {
  const wins = fights.filter(({ won }) => won).length;
  const losses = fights.length - wins;
  return { wins, losses, won: wins > losses };
}

export function experienceOf({ shared }: GameServer, { id }: Alliance): number {
  return shared.league.experience[id] ?? 0;
}
