import { bool, int, list, message, record } from 'com/common/connect/structure/declare';

export class DailyDealItemInfoVO extends record({ mallId: int, canGain: bool, canRecharge: bool }) {}

export class SM_DailyDealInfo extends message(-14931, {
  dailyDealItemInfoVOS: list(DailyDealItemInfoVO),
  bigGiftEffectiveDay: int,
}) {}

export class CM_GainDailyDeal extends message(-14932, { gainAll: bool, mallId: int }) {}
