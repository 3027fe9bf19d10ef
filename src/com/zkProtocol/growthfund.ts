import { bool, int, list, map, message, record } from 'com/common/connect/structure/declare';

export class GrowthFundRewardStatus extends record({ receivedCream: bool, receivedApex: bool }) {}

export class CM_ReceiveGrowthFund extends message(-8310, { idList: list(int) }) {}
export class SM_GrowthFundVipInfo extends message(-8311, { vipList: list(int) }) {}

export class SM_GrowthFundRewardInfo extends message(-8312, { rewardStatusMap: map(int, GrowthFundRewardStatus) }) {}

export class SM_AllGrowthFundRewardInfo extends message(-8313, {
  growthFundRewardList: map(int, GrowthFundRewardStatus),
}) {}
