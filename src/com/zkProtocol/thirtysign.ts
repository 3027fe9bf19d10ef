import { int, list, message } from 'com/common/connect/structure/declare';

// Signing in for thirty days.

export class CM_ThirtyDaySignReward extends message(-20200, {}) {}

export class SM_ThirtyDaySignInfo extends message(-20201, {
  day: int,
  rewardList: list(int), // days already claimed
}) {}
