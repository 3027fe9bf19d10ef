export const MOBILIZATION_FUNCTION = 31273;

/** The task type of a player's own slots. Every other type is public: the alliance shares its slots. */
export const PERSONAL = 1;

/** The task modules under which the server counts an accepted task. */
export const TaskModule = { PUBLIC: 39, PERSONAL: 40 };
