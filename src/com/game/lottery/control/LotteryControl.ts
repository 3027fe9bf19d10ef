/*
 * Turns the entries of a pool or of a treasure activity into prizes with their weights, and hands
 * them to one common panel. The ways in differ only in how they find the reward of an entry. The
 * order of the configuration is kept.
 */
import type { LOTTERYREWARDRESOURCE } from 'ResourceSystem/csv';
import { LotteryStageRewardResourceCfgObj } from 'ResourceSystem/data/LotteryStageRewardResourceCfgObj';
import { LuckyTreasureCfgObj } from 'ResourceSystem/data/LuckyTreasureCfgObj';
import { UIManager } from 'com/f1/ui/UIManager';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { single } from 'engine';
import { LotteryModel } from '../model/LotteryModel';
import { LotteryShowVO } from '../model/LotteryShowVO';

/** Shows what a pool can give. An entry whose prize is unknown keeps its place, with the reward 0. */
export class LotteryControl {
  static get ins() {
    return single(LotteryControl);
  }

  OpenLotteryShowByLottery(lotteryId: number) {
    this.showPool(lotteryId, shownReward);
  }
  /** For pools with entries whose prize changes from stage to stage. */
  OpenLotteryShowByLotteryStageVersion(lotteryId: number, functionId: number) {
    const stage = LotteryModel.ins.getParam(functionId, 'STAGE_DRAW_INFO');
    // The 0 is tested first, so an entry with isSelfPick 1 and reward 0 also takes the prize of
    // the stage.
    this.showPool(lotteryId, (entry) => (entry.reward === 0 ? stagedReward(entry, stage) : shownReward(entry)));
  }
  OpenLotteryShowByLuckTreasure(activityId: number) {
    // The prizes are filed under the activity's resource id, so the id given is translated first.
    const prizes = LuckyTreasureCfgObj.ins.GetCfgsByActivityUniqueId(
      ActivityModel.ins.getActivityResIdByActId(activityId),
    );
    this.OpenLotteryShowPanel(prizes.map(({ rewardId, showWeight }) => new LotteryShowVO(rewardId, showWeight)));
  }
  OpenLotteryShowPanel(prizes: LotteryShowVO[]) {
    UIManager.ins.openModuleByName('sub.lotteryCommon.LotteryContentShowPanel', '', prizes);
  }

  private showPool(lotteryId: number, rewardOf: (entry: LOTTERYREWARDRESOURCE) => number) {
    const entries = GuardCfgObj.ins.getLotteryRewardTypeCfg(lotteryId);
    this.OpenLotteryShowPanel(entries.map((entry) => new LotteryShowVO(rewardOf(entry), entry.showWeight)));
  }
}

function shownReward({ isSelfPick, lotteryId, reward }: LOTTERYREWARDRESOURCE): number {
  // The player picks this prize himself, so a reward set for display stands in for it.
  return isSelfPick === 1 ? (GuardCfgObj.ins.getLotterySelfRewInfoById(lotteryId)?.displayRewardId ?? 0) : reward;
}

/** Without a stage the entry shows its last prize. */
function stagedReward({ id }: LOTTERYREWARDRESOURCE, stage: number): number {
  const stages = LotteryStageRewardResourceCfgObj.ins;
  // Stage 0 takes the last row of the entry's list; another value is itself the key of a row,
  // whatever the entry. An empty list or an unknown key gives 0.
  return (stage === 0 ? stages.getCfgsByLotteryId(id).at(-1) : stages.getCfg(stage))?.reward ?? 0;
}
