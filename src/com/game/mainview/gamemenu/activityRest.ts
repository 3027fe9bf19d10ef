import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { ActivityProcessRewardCfgObj } from 'com/game/activity/model/ActivityProcessRewardCfgObj';
import { TaskStatus } from 'com/game/activity/model/tasks';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { RechargeCfgObj } from 'com/game/recharge/model/RechargeCfgObj';
import type { BaseTaskVO } from 'com/zkProtocol/modeltask';

/** Whether an activity has something left for the player; its button hides without. */

export function hasTaskLeft(tasks: readonly Pick<BaseTaskVO, 'taskStatus'>[]): boolean {
  return tasks.some(({ taskStatus }) => taskStatus !== TaskStatus.TAKEN);
}

export function hasScoreRewardLeft(activityId: number): boolean {
  const activity = ActivityModel.ins.GetInfoDicByActivityId(activityId);
  const rewards = ActivityProcessRewardCfgObj.ins.GetCfgsByActTypeId(activityId);
  return activity !== undefined && rewards.some(({ id }) => !activity.gainScoreRewardList.includes(id));
}

/** By default all goods of the activity count. */
export function hasGoodsLeft(activityId: number, goods?: readonly MALLRESOURCE[] | null): boolean {
  const activity = ActivityModel.ins.GetInfoDicByActivityId(activityId);
  const offers = goods ?? MallCfgObj.ins.GetCfgsByActivityTypeId(activityId);
  return activity !== undefined && offers.some((offer) => limitOf(offer) > (activity.progressMap.get(offer.id) ?? 0));
}

function limitOf({ rechargeId, buyLimit }: MALLRESOURCE): number {
  return rechargeId > 0 ? (RechargeCfgObj.ins.getRechargeById(rechargeId)?.purchase ?? 0) : buyLimit;
}
