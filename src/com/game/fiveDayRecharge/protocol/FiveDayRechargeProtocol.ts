/*
 * Sends the recharge event's claims and the choice of big reward, without checking them against
 * the model.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import {
  CM_FiveDayRechargeChooseBigReward,
  CM_FiveDayRechargeGainBigReward,
  CM_FiveDayRechargeGainIndexReward,
} from 'com/zkProtocol/fivedayrecharge';

export class FiveDayRechargeProtocol extends BaseProtocol {
  ReqGetIndexReward(day: number) {
    this.request(CM_FiveDayRechargeGainIndexReward, { gainIndex: day });
  }
  ReqGetBigReward() {
    // Needs no fields, and the choice is sent separately by ReqChooseBigReward.
    this.request(CM_FiveDayRechargeGainBigReward);
  }
  /** Choices count from 1. */
  ReqChooseBigReward(bigRewardIndex: number) {
    this.request(CM_FiveDayRechargeChooseBigReward, { bigRewardIndex });
  }
}
