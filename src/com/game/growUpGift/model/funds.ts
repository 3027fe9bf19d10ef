/**
 * Numbers the growth funds and links each to its gift centre tab in both directions, except
 * `Fund.ALL`, which has none.
 */
export const Fund = { ALL: 0, LEVEL: 1, BOX: 2, ADVENTURE: 3, TOWER: 4, HIDDEN_WEAPON: 5 } as const;

/** By fund, its tab in the gift centre. */
export const FUND_TABS: ReadonlyMap<number, number> = new Map([
  [Fund.LEVEL, 30038],
  [Fund.BOX, 30043],
  [Fund.ADVENTURE, 30065],
  [Fund.TOWER, 30066],
  [Fund.HIDDEN_WEAPON, 31293],
]);

export function fundOfTab(functionId: number): number | undefined {
  for (const [fund, tab] of FUND_TABS) if (tab === functionId) return fund;
}
