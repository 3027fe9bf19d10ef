import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_GainActivityScoreReward, CM_GainActivityScoreRewardAll } from 'com/zkProtocol/activity';
import { single } from 'engine';

/** Claims the score tiers of any activity. */
export class CelebrateOpenServerActivityProtocal extends BaseProtocol {
  static get ins() {
    return single(CelebrateOpenServerActivityProtocal);
  }

  reqGainActivityScoreReward(tierId: number) {
    this.request(CM_GainActivityScoreReward, { id: tierId });
  }
  reqGainAllActivityScoreReward(activityId: number) {
    this.request(CM_GainActivityScoreRewardAll, { activityId });
  }
}
