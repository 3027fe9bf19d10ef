import { int, message } from 'com/common/connect/structure/declare';

// The free reward of the recharge activities.

export class CM_GainFreeReward extends message(-14871, { activityId: int }) {}

export class SM_FreeRewardInfo extends message(-14872, {
  activityId: int,
  status: int, // 1 claimed
}) {}
