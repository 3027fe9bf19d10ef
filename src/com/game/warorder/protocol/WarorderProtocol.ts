/*
 * Sends the player's claims for battle pass rewards to the server. The methods return nothing and
 * change no local state, so a caller cannot tell from them whether a claim succeeded.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import {
  CM_GainDivineFateRechargeReward,
  CM_GainDivineFateScoreReward,
  CM_GainDivineFateScoreRewardAll,
} from 'com/zkProtocol/divinefate';
import { single } from 'engine';

export class WarorderProtocol extends BaseProtocol {
  static get ins() {
    return single(WarorderProtocol);
  }

  sendGainDivineFateScoreReward(activityId: number, index: number) {
    this.request(CM_GainDivineFateScoreReward, { activityId, index });
  }
  sendGainAllDivineFateScoreReward(activityId: number) {
    this.request(CM_GainDivineFateScoreRewardAll, { activityId });
  }
  /**
   * Names the gift by an amount, where the score claim uses an index.
   */
  sendGainDivineFateRechargeReward(activityId: number, rechargeNum: number) {
    this.request(CM_GainDivineFateRechargeReward, { activityId, rechargeNum });
  }
}
