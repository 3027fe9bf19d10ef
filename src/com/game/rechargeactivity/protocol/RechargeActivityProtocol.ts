import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_GainFreeReward } from 'com/zkProtocol/activityrecharge';

export class RechargeActivityProtocol extends BaseProtocol {
  sendGainFreeReward(activityId: number) {
    this.request(CM_GainFreeReward, { activityId });
  }
}
