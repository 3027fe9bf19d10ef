import { bool, int, list, map, message } from 'com/common/connect/structure/declare';

// Rewards of the divine-fate battle pass.

export class CM_GainDivineFateRechargeReward extends message(-14861, { activityId: int, rechargeNum: int }) {}
export class CM_GainDivineFateScoreReward extends message(-14862, { activityId: int, index: int }) {}

export class SM_DivineFateProgressInfo extends message(-14863, {
  activityId: int,
  unlockRechargeGift: bool, // the paid track is open
  gainRewardMap: map(int, list(int)), // tracks claimed by tier; 1 free, 2 paid
}) {}

export class SM_DivineFateInRechargeInfo extends message(-14864, {
  activityId: int,
  rechargeNum: int,
  gainRechargeRewardList: list(int),
}) {}

export class CM_GainDivineFateScoreRewardAll extends message(-14865, { activityId: int }) {}
