import { DAY, HOUR } from '../../game/Clock';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { phaseOf, type Timetable } from '../phases/server';
import { NO_SEASON } from './content';

/** The phases of a mode that is open for a week, with a short break. */
export const WEEKLY: Timetable['phases'] = [
  ['open', 7 * DAY],
  ['closed', HOUR],
];

/** The phases of a mode that never closes, and pays each day. */
export const TWO_DAYS: Timetable['phases'] = [
  ['day', DAY],
  ['lastDay', DAY],
];

/** Of such a mode. */
export function seasonEnd(player: Player, mode: string): number {
  return phaseOf(player, mode).startOf('lastDay') + DAY;
}

export function isInSeason(player: Player, mode: string): boolean {
  return phaseOf(player, mode).name === 'open';
}

export function needSeason(player: Player, mode: string) {
  need(isInSeason(player, mode), NO_SEASON);
}
