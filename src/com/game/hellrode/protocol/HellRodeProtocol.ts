/*
 * Sends the beast tide requests: the challenge without fields, the rank list by layer, and the
 * reward by its type and id.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_BeastTideChallenge, CM_BeastTideRank, CM_BeastTideReceiveReward } from 'com/zkProtocol/beasttide';

export class HellRodeProtocol extends BaseProtocol {
  sendBeastTideChallenge() {
    this.request(CM_BeastTideChallenge);
  }
  sendBeastTideRank(layer: number) {
    this.request(CM_BeastTideRank, { layer });
  }
  sendBeastTideRew(rewardType: number, rewardId: number) {
    this.request(CM_BeastTideReceiveReward, { rewardType, rewardId });
  }
}
