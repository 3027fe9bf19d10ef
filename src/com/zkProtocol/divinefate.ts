import { bool, int, list, map, message } from 'com/common/connect/structure/declare';

export class CM_GainDivineFateRechargeReward extends message(-14861, { activityId: int, rechargeNum: int }) {}
export class CM_GainDivineFateScoreReward extends message(-14862, { activityId: int, index: int }) {}

export class SM_DivineFateProgressInfo extends message(-14863, {
  activityId: int,
  unlockRechargeGift: bool,
  gainRewardMap: map(int, list(int)),
}) {}

export class SM_DivineFateInRechargeInfo extends message(-14864, {
  activityId: int,
  rechargeNum: int,
  gainRechargeRewardList: list(int),
}) {}

export class CM_GainDivineFateScoreRewardAll extends message(-14865, { activityId: int }) {}
