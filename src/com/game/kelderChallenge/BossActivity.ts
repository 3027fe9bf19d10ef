/** The activities that offer a row of bosses. */
export const BossActivity = { SEVEN_MONSTERS: 10076, SEVEN_DESIRES: 10241 } as const;
