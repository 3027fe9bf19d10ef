import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_NewDezarSignGainReward } from 'com/zkProtocol/newwuhunsign';
import { single } from 'engine';

export class GlazedPagodaProtocol extends BaseProtocol {
  static get ins() {
    return single(GlazedPagodaProtocol);
  }

  /** Claims all that the activity's pass has due. */
  sendActivityReward(activityId: number) {
    this.request(CM_NewDezarSignGainReward, { activityId });
  }
}
