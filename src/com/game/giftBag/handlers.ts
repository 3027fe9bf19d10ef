/*
 * Routes the packets of the gift centre. The daily gift list and the state of the cards go to
 * `GiftBagModel`, which stores them and raises its events, while the rewards of a card go straight
 * to the bag's reward window.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { BagControl } from 'com/game/bag/control/BagControl';
import type { SM_BuyDailyGift, SM_DailyGiftInfo } from 'com/zkProtocol/dailygift';
import type { SM_LandLadyRechargeReward, SM_LandLadySubsidyInfo } from 'com/zkProtocol/landladysubsidy';
import { GiftBagModel } from './model/GiftBagModel';

export class SM_DailyGiftInfoHandler extends BaseHandler<SM_DailyGiftInfo> {
  override action() {
    GiftBagModel.ins.updateDailyGiftList(this.message);
  }
}

export class SM_BuyDailyGiftHandler extends BaseHandler<SM_BuyDailyGift> {
  override action() {
    // Only shows what the pack brought. The bought counts are not touched here; they change with
    // the next `SM_DailyGiftInfo`.
    GiftBagModel.ins.callBackBuy(this.message.dailyGiftId);
  }
}

export class SM_LandLadySubsidyInfoHandler extends BaseHandler<SM_LandLadySubsidyInfo> {
  override action() {
    GiftBagModel.ins.updateMonthCardInfo(this.message);
  }
}

export class SM_LandLadyRechargeRewardHandler extends BaseHandler<SM_LandLadyRechargeReward> {
  override action() {
    BagControl.ins.openRewardItemMap(this.message.rewardItems);
  }
}
