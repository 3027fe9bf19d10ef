import { bool, int, list, map, message, record, text } from 'com/common/connect/structure/declare';

// The treasure search, a draw with a few big prizes.

export class TreasureEvaluationNormalVO extends record({ rewardId: int, award: text }) {}

export class TreasureEvaluationVO extends record({
  getNum: int, // drawn so far, of `maxNum`
  maxNum: int,
  award: text, // the reward as text
}) {}

export class CM_TreasureEvaluationLottery extends message(3021, { activityId: int }) {}

export class SM_TreasureEvaluationLottery extends message(3022, {
  activityId: int,
  luckyValue: int,
  rewardId: int, // a big prize, 0 none
  normalRewardId: int, // 0 none
}) {}

export class SM_TreasureEvaluationInfo extends message(3023, {
  activityId: int,
  luckyValue: int,
  isFreeTime: bool,
  bigPrizes: map(int, TreasureEvaluationVO),
  normalPrizes: list(TreasureEvaluationNormalVO),
  useDiamond: int,
}) {}
