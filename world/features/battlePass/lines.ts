import type { Definition } from 'com/utils/TableWordIndex';
import { CM_ActivityRewardGain } from 'com/zkProtocol/activity';
import { on } from '../../game/feature';
import { need } from '../../game/notices';
import { type Player } from '../../game/Player';
import { refusals } from '../activities/content';
import { needRun } from '../activities/runs';
import { type Goods, readGoods } from '../bag/goods';
import { reward } from '../bag/server';
import { type Grant } from '../recharge/server';

/** A line of a track: a free one, or one that is bought. */
export interface Line<Row> {
  isOpen: boolean;
  /** The ids of the rows that have been claimed on it. */
  claimed: number[];
  rewardsOf(row: Row): Goods[];
}

/** What a player has of a track with the two usual lines. */
export const newTrack = () => ({ isBought: false, free: [] as number[], paid: [] as number[] });
export type Track = ReturnType<typeof newTrack>;

/** Gives what the open lines of these reached rows have left, or refuses. */
export function claimLines<Row extends { id?: number }>(player: Player, rows: readonly Row[], lines: Line<Row>[]) {
  const open = lines.filter(({ isOpen }) => isOpen);
  const due = rows.flatMap((row) => {
    const { id = 0 } = row;
    return open
      .filter(({ claimed }) => !claimed.includes(id))
      .map((line) => ({ id, line, goods: line.rewardsOf(row) }));
  });
  need(due.length > 0, refusals.nothingToClaim);
  for (const { id, line } of due) line.claimed.push(id);
  reward(
    player,
    due.flatMap(({ goods }) => goods),
  );
}

/** For rows that hold their rewards themselves. */
export function creamAndApex({
  isBought,
  free,
  paid,
}: Track): Line<{ creamReward?: Definition[]; apexReward?: Definition[] }>[] {
  return [
    { isOpen: true, claimed: free, rewardsOf: (row) => readGoods(row.creamReward) },
    { isOpen: isBought, claimed: paid, rewardsOf: (row) => readGoods(row.apexReward) },
  ];
}

/** An answer to the claim that names an activity and a row. Those of other activities pass on. */
export function onRowClaim(activityId: number, claim: (player: Player, rowId: number) => void) {
  return on(CM_ActivityRewardGain, (request, player, usual) => {
    if (request.activityId !== activityId) return usual();
    needRun(player, activityId);
    claim(player, request.index);
  });
}

/** The grant of the product that buys the paid line for one run. */
export function unlocking(
  player: Player,
  activityId: number,
  trackOf: () => Track,
  tell: (player: Player) => void,
): Grant {
  needRun(player, activityId);
  return () => {
    trackOf().isBought = true;
    tell(player);
    return undefined;
  };
}
