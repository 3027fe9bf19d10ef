import type { Pair } from '../row';
import { inRange } from './rows';

/** Rows of an activity apply on the server's days [from, to], or on every day when they name none. */
export function appliesOn(openday: Pair, day: number): boolean {
  return openday.length === 0 || (openday.length === 2 && inRange(openday, day));
}
