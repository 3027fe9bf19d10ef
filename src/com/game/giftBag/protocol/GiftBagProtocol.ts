import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_BuyDailyGift } from 'com/zkProtocol/dailygift';
import { CM_ReceiveLandLadySubsidyReward } from 'com/zkProtocol/landladysubsidy';
import { single } from 'engine';

export class GiftBagProtocol extends BaseProtocol {
  static get ins() {
    return single(GiftBagProtocol);
  }

  reqCMBuyDailyGift(giftId: number) {
    this.request(CM_BuyDailyGift, { giftId });
  }
  /** Claims today's reward of a card. */
  reqCMReceiveLandLadySubsidyReward(id: number) {
    this.request(CM_ReceiveLandLadySubsidyReward, { id });
  }
}
