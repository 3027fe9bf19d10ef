/*
 * Sends the two activity requests, one to take the reward at an index of an activity and one to
 * open an activity, without checking either beforehand.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_ActivityRewardGain, CM_OpenActivity } from 'com/zkProtocol/activity';

export class ActivityProtocol extends BaseProtocol {
  sendActivityReward(activityId: number, index: number) {
    this.request(CM_ActivityRewardGain, { activityId, index });
  }
  sendOpenActivity(activityId: number) {
    this.request(CM_OpenActivity, { activityId });
  }
}
