export const DAN_FUNCTION = 30030;

/** The seasons that the server's season clock tells of. */
export const SeasonType = { CHAMPION: 1, TUG_OF_WAR: 2, COPY: 3 } as const;

/** The player's part in a fight of a log. */
export const Operation = { ATTACK: 1, DEFENCE: 2 } as const;

/** A name that the feature screens may look up. */
export class ArenaConst {}
