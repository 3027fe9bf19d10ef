export const BONES_FUNCTION = 30115;

/** A bone's id is its place and 100 more. */
export const BONE_ID_BASE = 100;
/** These are activated, levelled and refined. */
export const ORDINARY_BONES: readonly number[] = [101, 102, 103, 104, 105, 106];
/** It only gains stars. */
export const EXTRA_BONE = 107;

export const BoneUpType = { ACTIVATE: 0, LEVEL: 1, REFINE: 2, STAR: 3 };
