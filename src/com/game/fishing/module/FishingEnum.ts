export class FishingEnum {
  /** The direction of a hook that rises. */
  static readonly TYPE_UP = -1;
}

/** The `fishType` of a round. */
export const RoundType = { COMMON: 1, RARE: 2 } as const;

export const PIXELS_PER_METRE = 100;

/** A name that the feature screens may look up; the events are written as texts. */
export class FishingMapEven {}
