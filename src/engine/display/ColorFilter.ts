/** Mixes the colour channels anew. */
export class ColorFilter {
  /** Four rows (red, green, blue, alpha) of five: the share of each channel, and an offset from 0 to 255. */
  // biome-ignore format: a matrix
  constructor(
    readonly matrix: readonly number[] = [
      1, 0, 0, 0, 0,
      0, 1, 0, 0, 0,
      0, 0, 1, 0, 0,
      0, 0, 0, 1, 0,
    ],
  ) {}
}
