// The numbers by which reports and tables speak of a fight.

/** Delegates, the unseen casters of the own side, exist only in the rules: no report names them. */
export const Camp = { OWN: 1, ENEMY: 2, DELEGATE: 3 } as const;
export const RoleType = { PLAYER: 1, MONSTER: 2, GUARD: 3, ELITE: 4, SUMMON: 5 } as const;
/** A near attacker walks up to its target for a normal attack. */
export const AttackType = { NEAR: 1, FAR: 2 } as const;
export const SkillType = { ACTIVE: 1, NORMAL_ATTACK: 2, PASSIVE: 3, GROUP: 4, REPLACEMENT: 5, DELEGATE: 6 } as const;
export const ShieldOp = { NONE: 0, ADD: 1, SUBTRACT: 2, SET: 3 } as const;
export const FightResult = { OPEN: 0, WIN: 1, LOSS: 2, OUT_OF_RINGS: 3 } as const;
/** What the battle map is used for; `NEW_THREAD` is the time between two dungeons. */
export const MapPattern = { NONE: 0, NEW_THREAD: 1, DUNGEON: 2 } as const;
export const TimerType = { MAIN: 1, DUNGEON: 2 } as const;
