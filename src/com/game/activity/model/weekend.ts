/*
 * Answers two yes-or-no questions about the weekend welfare: whether a video can still be watched,
 * and whether a reached tier is still unclaimed. Both compare the player's state with config rows
 * and change nothing.
 */
import { CommonActivityCfgObj } from 'com/game/commonActivity/CommonActivityCfgObj';
import { VideoRewardCfgObj } from 'com/game/videoReward/model/VideoRewardCfgObj';
import { VideoRewardModel } from 'com/game/videoReward/model/VideoRewardModel';
import type { SM_WeekendVideoLotteryDrawInfo } from 'com/zkProtocol/weekendvideolotterydraw';

// The weekend welfare: each video is a draw, and the draws of a period reach tiers.

export const Weekend = { ACTIVITY: 10280, FUNCTION: 31281, REWARD_SOURCE: 12746 } as const;

export function hasWeekendVideosLeft(): boolean {
  const watched = VideoRewardModel.ins.funcInfoVo(Weekend.FUNCTION)?.times;
  const allowed = VideoRewardCfgObj.ins.getCfgByFuncId(Weekend.FUNCTION)?.num ?? 0;
  // Without the player's info the answer is no, and so it is without a config row, as the
  // allowance is then 0. With 2 watched of 3 allowed it is yes.
  return watched !== undefined && watched < allowed;
}

export function hasWeekendTierToClaim({ periodId, drawTimes, rewards }: SM_WeekendVideoLotteryDrawInfo): boolean {
  // The row's id is text while the rewards hold numbers, so it is parsed before the comparison. A
  // tier of 10 counts from the 10th draw on.
  return CommonActivityCfgObj.ins
    .getWeekendBenefitCareerResByCircle(periodId)
    .some(({ id, num }) => num <= drawTimes && !rewards.includes(Number.parseInt(id, 10)));
}
