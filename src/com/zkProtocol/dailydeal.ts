import { bool, int, list, message, record } from 'com/common/connect/structure/declare';

// The daily deal, rows of MALLRESOURCE.

export class DailyDealItemInfoVO extends record({ mallId: int, canGain: bool, canRecharge: bool }) {}

export class SM_DailyDealInfo extends message(-14931, {
  dailyDealItemInfoVOS: list(DailyDealItemInfoVO),
  bigGiftEffectiveDay: int, // days that the package still lasts
}) {}

export class CM_GainDailyDeal extends message(-14932, {
  gainAll: bool,
  mallId: int, // 0 with `gainAll`
}) {}
