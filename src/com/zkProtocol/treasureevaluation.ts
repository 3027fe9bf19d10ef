import { bool, int, list, map, message, record, text } from 'com/common/connect/structure/declare';

export class TreasureEvaluationNormalVO extends record({ rewardId: int, award: text }) {}
export class TreasureEvaluationVO extends record({ getNum: int, maxNum: int, award: text }) {}

export class CM_TreasureEvaluationLottery extends message(3021, { activityId: int }) {}

export class SM_TreasureEvaluationLottery extends message(3022, {
  activityId: int,
  luckyValue: int,
  rewardId: int,
  normalRewardId: int,
}) {}

export class SM_TreasureEvaluationInfo extends message(3023, {
  activityId: int,
  luckyValue: int,
  isFreeTime: bool,
  bigPrizes: map(int, TreasureEvaluationVO),
  normalPrizes: list(TreasureEvaluationNormalVO),
  useDiamond: int,
}) {}
