export const MASS_HUNT_FUNCTION = 31007;

/** Ids of the configured values. */
export const HuntValue = { TEAM_SIZE: 201102, FULL_FITNESS: 201103, REWARDED_HUNTS: 201104, REFILL_SECONDS: 201111 };

export const TeamStatus = { GATHERING: 1 };

/** What an update says has happened to the own team. */
export const TeamState = { CREATED: 1, JOINED: 3, LEFT: 4, CHANGED: 5, FIGHTING: 6, FINISHED: 7 };

/** The server has two more ways to say that the player is out. */
export const OUT_STATES: readonly number[] = [TeamState.LEFT, 9, 10];
