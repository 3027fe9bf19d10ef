/** Rewards for the player's own progress, and those for everybody on the server. */
export const TideReward = { PERSONAL: 1, SERVER: 2 } as const;
