import { int, list, message, record } from 'com/common/connect/structure/declare';

// The five-day battle pass with a free, an elite (`cream`) and an apex track.

export class ActivityDropDetailVO extends record({
  id: int, // what drops the pass items
  dailyDropNum: int,
}) {}

export class CM_FiveDayBattlePassDig extends message(2121, { activityId: int, itemId: int, num: int }) {}
export class SM_FiveDayBattlePassDig extends message(2122, { addScore: int, cri: int }) {}

export class SM_FiveDayBattlePassInfo extends message(2123, {
  score: int,
  level: int,
  commonRewards: list(int),
  creamRewards: list(int),
  apexRewards: list(int),
  ownBattlePassTypes: list(int),
  extraScore: int, // beyond the last level
  totalScore: int,
  activityDropDetailVOS: list(ActivityDropDetailVO),
}) {}

export class CM_FiveDayBattlePassBuy extends message(2124, { activityId: int, battlePassType: int }) {}
export class CM_FiveDayBattlePassExtraReward extends message(2125, { activityId: int }) {}
