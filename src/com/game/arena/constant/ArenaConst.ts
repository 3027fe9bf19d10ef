/** The seasons that the server's season clock tells of. */
export const SeasonType = { CHAMPION: 1, TUG_OF_WAR: 2, COPY: 3 } as const;

/** Screens look this name up. */
export class ArenaConst {}
