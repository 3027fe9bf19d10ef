/** The levels add the base values in turn, and begin again after so many. */
const LEVELS_PER_ROUND = 5;

export interface EliteAttr {
  type: string;
  value: number;
}

export function attrsAtLevel(bases: readonly EliteAttr[], level: number): EliteAttr[] {
  const rounds = Math.floor(level / LEVELS_PER_ROUND);
  return bases.map((base, i) => ({ ...base, value: base.value * (rounds + (i < level % LEVELS_PER_ROUND ? 1 : 0)) }));
}
