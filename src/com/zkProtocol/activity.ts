import { byte, int, list, long, map, message, record, text } from 'com/common/connect/structure/declare';

export class ActivityVO extends record({
  id: int,
  activityId: int,
  progressMap: map(int, int),
  rewardMap: map(int, byte),
  firstFinishPlayerMap: map(long, text),
  activityScore: int,
  activityRemainScore: int,
  gainScoreRewardList: list(int),
  startTime: long,
  stopTime: long,
  openServerDay: int,
}) {}

export class SM_AllActivity extends message(-5101, { activityVOs: list(ActivityVO) }) {}
export class SM_SingleActivity extends message(-5102, { activityVO: ActivityVO }) {}

export class CM_ActivityRewardGain extends message(-5103, { activityId: int, index: int }) {}
export class SM_ActivityRewardGain extends message(-5112, { activityId: int, index: int }) {}

export class CM_OpenActivity extends message(-5109, { activityId: int }) {}

export class SM_OpenActivity extends message(-5110, {
  id: int,
  activityId: int,
  addtionInfoMap: map(text, text),
  leftTime: int,
}) {}

export class SM_ActivitySendRewardStatus extends message(-5111, { activityId: int, index: int, status: byte }) {}

export class CM_GainActivityScoreReward extends message(-5114, { id: int }) {}
export class SM_GainActivityScoreReward extends message(-5115, { id: int, activityId: int }) {}

export class SM_UpdateActivityScore extends message(-5116, { id: int, activityScore: int, activityRemainScore: int }) {}

export class CM_GainActivityScoreRewardAll extends message(-5117, { activityId: int }) {}
export class SM_GainActivityScoreRewardAll extends message(-5118, { idList: list(int), activityId: int }) {}
