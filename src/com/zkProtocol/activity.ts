import { byte, int, list, long, map, message, record, text } from 'com/common/connect/structure/declare';

// The activities: which run, what they ask for and what they pay out.

export class ActivityVO extends record({
  id: int, // configuration id; other messages name the activity by `activityId`
  activityId: int,
  progressMap: map(int, int), // by entry, such as purchases by shop row
  rewardMap: map(int, byte), // state of the reward by entry
  firstFinishPlayerMap: map(long, text), // names by player id
  activityScore: int,
  activityRemainScore: int, // the part of the score that is not spent
  gainScoreRewardList: list(int), // score tiers already claimed
  startTime: long,
  stopTime: long,
  openServerDay: int, // day since the server opened
}) {}

export class SM_AllActivity extends message(-5101, { activityVOs: list(ActivityVO) }) {}
export class SM_SingleActivity extends message(-5102, { activityVO: ActivityVO }) {}

export class CM_ActivityRewardGain extends message(-5103, { activityId: int, index: int }) {}
export class SM_ActivityRewardGain extends message(-5112, { activityId: int, index: int }) {}

export class CM_OpenActivity extends message(-5109, { activityId: int }) {}

export class SM_OpenActivity extends message(-5110, {
  id: int,
  activityId: int,
  addtionInfoMap: map(text, text), // further values by name, such as OPEN_TIMES
  leftTime: int, // s
}) {}

export class SM_ActivitySendRewardStatus extends message(-5111, { activityId: int, index: int, status: byte }) {}

export class CM_GainActivityScoreReward extends message(-5114, {
  id: int, // score tier
}) {}

export class SM_GainActivityScoreReward extends message(-5115, {
  id: int, // score tier
  activityId: int,
}) {}

export class SM_UpdateActivityScore extends message(-5116, {
  id: int, // the `activityId`
  activityScore: int,
  activityRemainScore: int,
}) {}

export class CM_GainActivityScoreRewardAll extends message(-5117, { activityId: int }) {}
export class SM_GainActivityScoreRewardAll extends message(-5118, { idList: list(int), activityId: int }) {}
