import { LotteryStageRewardResourceCfgObj } from 'ResourceSystem/data/LotteryStageRewardResourceCfgObj';
import type { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { drawnEntries } from 'com/game/lottery/model/drawnEntries';
import { MissionEndCfgObj } from 'com/game/missionEnd/model/MissionEndCfgObj';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import type { SM_LotteryDraw } from 'com/zkProtocol/lotterydraw';

/** One item for each drawn entry. Entries without a reward of their own take those of the stages, in order. */
export function stagedPrizes(answer: SM_LotteryDraw): BaseItemData[] {
  const staged = drawnStages(answer).map((id) => LotteryStageRewardResourceCfgObj.ins.getCfg(id)?.reward);
  return drawnEntries(answer).flatMap((entry) => {
    const rewardId = entry.reward || staged.shift();
    if (rewardId) return firstItemOf(rewardId);
    console.error(`drawn entry ${entry.id} has no reward`);
    return [];
  });
}

function drawnStages({ paramMap }: SM_LotteryDraw): number[] {
  try {
    const ids: unknown = JSON.parse(paramMap.get('STAGE_DRAW_RESULT') ?? '[]');
    return Array.isArray(ids) ? ids : [];
  } catch {
    // The plain prizes can still be shown.
    return [];
  }
}

function firstItemOf(rewardId: number): BaseItemData[] {
  const definitions = MissionEndCfgObj.ins.getItemById(rewardId)?.rewardDefs;
  return TableWordIndex.ins.getParseRewardObjByDefsToBaseItemData(definitions).slice(0, 1);
}
