/** The two roads, as messages and tables number them. */
export const RoadType = { NORMAL: 1, HARD: 2 } as const;

/** What a chapter reward is to the player. */
export const RewardState = { FAR: 0, CLAIMABLE: 1, TAKEN: 2 } as const;

// Names that the feature screens may look up; their values are written where they are used.
export class VarrowRoadConst {}
export class VarrowRoadEvent {}
