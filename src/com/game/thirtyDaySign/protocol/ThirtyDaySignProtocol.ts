import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_ThirtyDaySignReward } from 'com/zkProtocol/thirtysign';
import { single } from 'engine';

export class ThirtyDaySignProtocol extends BaseProtocol {
  static get ins() {
    return single(ThirtyDaySignProtocol);
  }

  sendSignReward() {
    this.request(CM_ThirtyDaySignReward);
  }
}
