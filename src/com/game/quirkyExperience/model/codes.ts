/** The pages of the dispel event. */
export const DispelActivity = {
  RANKING: 10030,
  MISSIONS: 10031,
  GIFTS: 10032,
  RECHARGE: 10033,
  DISPEL: 10034,
} as const;
export const DispelTasks = { MISSIONS: 5, RECHARGE: 6 } as const;
export const DISPEL_FUNCTION = 30072;
