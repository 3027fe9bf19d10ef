import { SECOND } from '../../game/Clock';
import { feature } from '../../game/feature';
import type { GameServer } from '../../game/GameServer';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { whole } from '../console/words';

/** The phases of a timed mode, which repeat for ever. */
export interface Timetable {
  phases: readonly (readonly [name: string, lasts: number])[];
  /** For how long the first phase has been running when a player first meets it. */
  headStart?: number;
  /** Pays or resets, before the new phase is told. Of a long absence only the last round is made up for. */
  ended?(player: Player, name: string): void;
}

/** Where a player stands in a timetable. */
export interface Phase {
  name: string;
  /** Its place in the list, from 0. */
  index: number;
  /** How often the list has begun, from 1: the number of the season. */
  round: number;
  start: number;
  end: number;
  /** The start of any phase of this round, by name. */
  startOf(name: string): number;
}

declare module '../../game/feature' {
  interface PlayerState {
    /** By mode: when its first round began, and how many phases have ended and been seen to. */
    phases: Record<string, { origin: number; ended: number }>;
  }
  interface Feature {
    /** Its timed modes, by the word that the command `phase` takes. At each change all features are told. */
    timetables?: Record<string, Timetable>;
  }
}

export default feature({
  isEarly: true,
  fresh: () => ({ phases: {} }),
  tell(player) {
    for (const mode of changedModes(player)) endPhases(player, mode);
  },
  second(player) {
    if (changedModes(player).length > 0) player.game.tell(player, 'time');
  },
  commands: {
    phase: { takes: 'mode [seconds]', help: 'ends the present phase of a contest in 5 seconds', run: hasten },
  },
});

/** Each player has seasons of his own: a mode's first phase begins when it is first asked for. */
export function phaseOf({ game, state }: Player, mode: string): Phase {
  const { phases, headStart = 0 } = timetableOf(game, mode);
  state.phases[mode] ??= { origin: game.now - headStart, ended: 0 };
  const { origin } = state.phases[mode];
  const lengthUpTo = (index: number) => phases.slice(0, index).reduce((sum, [, lasts]) => sum + lasts, 0);
  const length = lengthUpTo(phases.length);
  const rounds = Math.floor(Math.max(0, game.now - origin) / length);
  const startAt = (index: number) => origin + rounds * length + lengthUpTo(index);
  const index = phases.findIndex((_, i) => game.now < startAt(i + 1));
  return {
    name: phases[index][0],
    index,
    round: rounds + 1,
    start: startAt(index),
    end: startAt(index + 1),
    startOf: (name) => startAt(phases.findIndex(([other]) => other === name)),
  };
}

function timetableOf(game: GameServer, mode: string): Timetable {
  return need(game.joined('timetables')[mode]);
}

function phasesEnded(player: Player, mode: string): number {
  const { round, index } = phaseOf(player, mode);
  return (round - 1) * timetableOf(player.game, mode).phases.length + index;
}

function changedModes(player: Player): string[] {
  const { phases } = player.state;
  const known = Object.keys(player.game.joined('timetables'));
  return known.filter((mode) => phases[mode] && phasesEnded(player, mode) > phases[mode].ended);
}

function endPhases(player: Player, mode: string) {
  const { phases, ended } = timetableOf(player.game, mode);
  const saved = player.state.phases[mode];
  const due = phasesEnded(player, mode);
  const first = Math.max(saved.ended, due - phases.length);
  saved.ended = due;
  for (let passed = first; passed < due; passed++) ended?.(player, phases[passed % phases.length][0]);
}

function hasten(player: Player, word = '', seconds = '5') {
  const { game, state } = player;
  const mode = word.toLowerCase();
  need(Object.hasOwn(game.joined('timetables'), mode));
  const { start, end } = phaseOf(player, mode);
  const left = whole(seconds) * SECOND;
  need(left >= 0 && left <= end - start);
  state.phases[mode].origin += game.now + left - end;
  game.tell(player, 'time');
}
