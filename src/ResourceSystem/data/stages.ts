import type { Pair, TableMap } from '../row';
import { findRow, inRange, rowsOf } from './rows';

/** Lookups in the tables of the contests that have stages: the two champion arenas and the tug of war. */

interface Reward {
  segmentId: number;
  /** The kind of reward. */
  rewardId: number;
  rank: Pair;
}

export function stageRow<Row extends { segmentId: number }>(table: TableMap<Row>, stage: number): Row | undefined {
  return findRow(table, (row) => row.segmentId === stage);
}

/** The table goes from stage to stage: what stands behind a higher one does not count. */
export function stageRewards<Row extends Reward>(table: TableMap<Row>, kind: number, stage: number): Row[] {
  const rows = rowsOf(table);
  const end = rows.findIndex((row) => row.segmentId > stage);
  const upToStage = end < 0 ? rows : rows.slice(0, end);
  return upToStage.filter((row) => row.rewardId === kind && row.segmentId === stage);
}

export function rankReward<Row extends Reward>(
  table: TableMap<Row>,
  kind: number,
  stage: number,
  rank: number,
): Row | undefined {
  return findRow(table, (row) => row.rewardId === kind && row.segmentId === stage && inRange(row.rank, rank));
}
