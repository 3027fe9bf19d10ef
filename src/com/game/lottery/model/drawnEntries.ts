import type { LOTTERYREWARDRESOURCE } from 'ResourceSystem/csv';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import type { SM_LotteryDraw } from 'com/zkProtocol/lotterydraw';

/** The pool's rows of what was drawn, in order. An entry without a row is left out, so that the others still show. */
export function drawnEntries({ resultMap }: SM_LotteryDraw): LOTTERYREWARDRESOURCE[] {
  return [...resultMap.values()].flatMap((id) => {
    const entry = GuardCfgObj.ins.LotteryRewardResourceById(id);
    if (!entry) console.error(`drawn entry ${id} has no row`);
    return entry ?? [];
  });
}
