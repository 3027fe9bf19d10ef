/*
 * Carries the choice of a big reward, the claims by index and the recharge amount.
 * `SM_FiveDayRechargeInfo` holds the whole state, and the smaller messages each touch one part of
 * it.
 */
import { bool, int, list, long, message } from 'com/common/connect/structure/declare';

// The five-day recharge.

export class CM_FiveDayRechargeChooseBigReward extends message(3051, { bigRewardIndex: int }) {}
export class SM_FiveDayRechargeChooseBigReward extends message(3052, { bigRewardIndex: int }) {}

export class CM_FiveDayRechargeGainIndexReward extends message(3053, { gainIndex: int }) {}
export class SM_FiveDayRechargeGainIndexReward extends message(3054, { gainIndex: int }) {}

/**
 * Needs no index, because the choice travels separately in `CM_FiveDayRechargeChooseBigReward`.
 */
export class CM_FiveDayRechargeGainBigReward extends message(3055, {}) {}
export class SM_FiveDayRechargeGainBigReward extends message(3056, {}) {}

/**
 * Brings only the amount; the day and the claimed rewards come with `SM_FiveDayRechargeInfo`.
 */
export class SM_FiveDayRechargeUpdate extends message(3057, { rechargeNum: int }) {}

export class SM_FiveDayRechargeInfo extends message(3058, {
  index: int, // the current day, 1 to 5
  rechargeNum: int, // towards the day's target
  gainRewardIndexList: list(int),
  bigRewardIndex: int, // 0 not chosen
  gainBigReward: bool,
  nextRefreshTime: long,
}) {}
