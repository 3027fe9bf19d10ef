export const CORES_FUNCTION = 31275;
/** The stages of a guard's true body, which the stars of its cores open. */
export const STAGES_FUNCTION = 31111;

/** A core fits the hole whose id is its type. */
export const HOLES: readonly number[] = [1, 2, 3, 4, 5, 6];
