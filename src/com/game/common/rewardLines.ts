/** Funds and passes give the rewards of their rows on several lines: a free one, and others that are bought. */

export interface RewardLine<Row> {
  isOpen: boolean;
  isClaimed(row: Row): boolean;
}

/** The two usual lines, from the ids of the rows that have been claimed on each. */
export function freeAndPaid(
  free: readonly number[],
  paid: readonly number[],
  isBought: boolean,
): RewardLine<{ id: number }>[] {
  return [
    { isOpen: true, isClaimed: ({ id }) => free.includes(id) },
    { isOpen: isBought, isClaimed: ({ id }) => paid.includes(id) },
  ];
}

/** The reached rows that have something left on an open line. While there is one, the red dot shows. */
export function claimableRows<Row>(
  rows: readonly Row[],
  isReached: (row: Row) => boolean,
  lines: readonly RewardLine<NoInfer<Row>>[],
): Row[] {
  return rows.filter((row) => isReached(row) && lines.some((line) => line.isOpen && !line.isClaimed(row)));
}
