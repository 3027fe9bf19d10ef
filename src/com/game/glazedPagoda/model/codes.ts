/** The pages of the glazed pagoda. */
export const PagodaActivity = { EVENT: 10320, DRAW: 10322, PASS: 10323, HIGH: 10324, GIFTS: 10325 } as const;
export const PagodaFunction = { DRAW: 31302, RECHARGE: 31306 } as const;
export const PagodaTasks = { RECHARGE: 43, HIGH: 44 } as const;
