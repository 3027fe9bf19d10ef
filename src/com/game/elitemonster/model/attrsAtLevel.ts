import type { ConfigAttr } from 'com/game/attribute/AttributeType';

/** The levels add the base values in turn, and begin again after so many. */
const LEVELS_PER_ROUND = 5;

export interface EliteAttr {
  type: string;
  value: number;
}

export function attrsAtLevel(bases: readonly ConfigAttr[], level: number): EliteAttr[] {
  const rounds = Math.floor(level / LEVELS_PER_ROUND);
  const timesOf = (place: number) => rounds + (place < level % LEVELS_PER_ROUND ? 1 : 0);
  return bases.map(({ type, value }, place) => ({ type, value: Number(value) * timesOf(place) }));
}
