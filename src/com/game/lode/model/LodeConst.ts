/** The kinds of fight. The server knows several kinds of revenge; all but its first count as the other. */
export const LodeFight = { UNLOCK: 1, LOOT: 2, AVENGE: 3, OCCUPY: 4, AVENGE_OTHER: 5 } as const;
export const LodeLog = { GATHER: 1, PLUNDER: 2, ROBBED: 3 } as const;
/** What the gather screen reports. */
export const Gathered = { COLLECTED: 1, LOOTED: 2, OCCUPIED: 3 } as const;

// Names that the feature screens may look up.
export class LodeConst {}
export class LodeEvents {}
