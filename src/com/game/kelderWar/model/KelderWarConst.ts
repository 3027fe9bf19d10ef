export const WAR_FUNCTION = 31291;

export const WarStatus = { RUNNING: 1, CLOSED: 2, RESTING: 3 } as const;

/** One player holds a town or the capital. A camp takes in players of all sides, a stronghold those of one. */
export const CityType = { TOWN: 1, CAPITAL: 2, CAMP: 3, STRONGHOLD: 4 } as const;

/** What the player is reminded of. */
export const Bubble = { REPORT: 1, REPAIR: 2, OCCUPATION: 3 } as const;

export const OUTER_AREAS: readonly number[] = [1, 2];
/** The area that is open to all groups. */
export const CENTRE_AREA = 7;

/** A name that the feature screens may look up. */
export class KelderWarConst {}
