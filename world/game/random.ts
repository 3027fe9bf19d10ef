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

/** Each is as likely as the others. There must be one. */
export function pick<T>(choices: readonly T[], random: Random): T {
  return choices[Math.floor(random() * choices.length)];
}

/** One of the entries, each as likely as its `weight` says. There must be one. */
export function pickByWeight<T extends { weight?: number }>(entries: readonly T[], random: Random): T {
  let left = random() * entries.reduce((total, { weight = 0 }) => total + weight, 0);
  return entries.find(({ weight = 0 }) => (left -= weight) < 0) ?? entries[0];
}
