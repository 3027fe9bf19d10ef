export const LADDER_FUNCTION = 31209;

/** The `status` of the ladder record. */
export const LadderStatus = { IDLE: 0, MATCHING: 1, FIGHTING: 3 } as const;
export const SlotState = { WAITING: 0, MATCHING: 1 } as const;
export const FighterState = { WAITING: 0, FIGHTING: 1, HAS_FOUGHT: 2 } as const;
export const LadderCamp = { ATTACKER: 1, DEFENDER: 2 } as const;
