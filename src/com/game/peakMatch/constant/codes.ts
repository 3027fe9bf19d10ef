export const PEAK_FUNCTION = 31294;
/** The shop whose first goods are energy. */
export const ENERGY_SHOP = 20;
/** The type of the rewards for the best rank ever reached. */
export const ACHIEVEMENT = 3;
/** The record of the player's career that holds that rank. */
export const BEST_RANK_RECORD = 3;

/** A name that the feature screens may look up; the events are those of `PeakMatchControl`. */
export class PeakMatchEvent {}
