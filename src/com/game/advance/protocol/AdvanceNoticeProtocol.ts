/*
 * Sends the two requests about function previews: which rewards are taken, and the claim of one
 * reward by the id of its preview.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_AdvanceNotice, CM_GainAdvanceNoticeReward } from 'com/zkProtocol/advancenotice';

export class AdvanceNoticeProtocol extends BaseProtocol {
  /** Asks which rewards are taken. */
  sendAdvanceNotice() {
    this.request(CM_AdvanceNotice);
  }
  sendGainAdvanceNoticeReward(advanceNoticeId: number) {
    this.request(CM_GainAdvanceNoticeReward, { advanceNoticeId });
  }
}
