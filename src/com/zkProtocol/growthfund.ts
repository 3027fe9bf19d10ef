import { bool, int, list, map, message, record } from 'com/common/connect/structure/declare';

// Growth funds, with a free and a bought reward in each row.

export class GrowthFundRewardStatus extends record({
  receivedCream: bool, // the free reward
  receivedApex: bool, // the bought reward
}) {}

export class CM_ReceiveGrowthFund extends message(-8310, { idList: list(int) }) {}

export class SM_GrowthFundVipInfo extends message(-8311, {
  vipList: list(int), // funds that were bought
}) {}

export class SM_GrowthFundRewardInfo extends message(-8312, { rewardStatusMap: map(int, GrowthFundRewardStatus) }) {}

export class SM_AllGrowthFundRewardInfo extends message(-8313, {
  growthFundRewardList: map(int, GrowthFundRewardStatus),
}) {}
