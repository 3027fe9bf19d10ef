export const CUP_FUNCTION = 31270;
export const CUP_SHOP = 17;
export const CUP_COIN = 41;
/** Two players meet so many times in a row. */
export const FIGHTS_PER_PAIRING = 3;

/** The `status` of the season record. */
export const CupStatus = { NONE: 0, DISPATCH: 1, PREPARE: 2, COMPUTE: 3, FIGHT: 4, OVER: 5 } as const;
/** Of a fight, for one of its sides. */
export const CupResult = { WIN: 1, TIE: 0, LOSE: -1 } as const;
