/** The types of guards that belong to each race. */
export const guardTypesOfRace: Readonly<Record<number, readonly number[]>> = { 1: [1, 2], 2: [3], 3: [4], 4: [5] };
