/** Gives numbers from 0 up to 1. */
export type Random = () => number;

/** The same numbers at every run, for tests. */
export function seeded(seed: number): Random {
  let state = seed;
  return () => {
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}
