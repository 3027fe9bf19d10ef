export function clamp(value: number, least: number, most: number): number {
  return Math.min(Math.max(value, least), most);
}

/** Rounds up what is left after three decimals, so that the noise of fractions never adds a whole point. */
export function cutAndRoundUp(value: number): number {
  return Math.ceil(Math.floor(value * 1000) / 1000);
}
