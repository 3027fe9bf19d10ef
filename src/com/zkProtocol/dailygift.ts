import { int, map, message, record } from 'com/common/connect/structure/declare';

// Daily gifts, rows of DAILYGIFTSRESOURCE.

export class DailyGiftBuyTimesInfo extends record({
  dailyGiftBuyTimesMap: map(int, int), // purchases by step
}) {}

export class DailyGiftVO extends record({
  dailyGiftMap: map(int, DailyGiftBuyTimesInfo), // by type of gift
}) {}

export class CM_BuyDailyGift extends message(-8306, { giftId: int }) {}
export class SM_BuyDailyGift extends message(-8308, { dailyGiftId: int }) {}

export class SM_DailyGiftInfo extends message(-8307, { dailyGiftVO: DailyGiftVO }) {}
