/*
 * Passes incoming growth fund messages on to `GrowUpGiftModel`, which keeps the state and raises
 * the events.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type {
  SM_AllGrowthFundRewardInfo,
  SM_GrowthFundRewardInfo,
  SM_GrowthFundVipInfo,
} from 'com/zkProtocol/growthfund';
import { FUND_TABS } from './model/funds';
import { GrowUpGiftModel } from './model/GrowUpGiftModel';

export class SM_AllGrowthFundRewardInfoHandler extends BaseHandler<SM_AllGrowthFundRewardInfo> {
  override action() {
    GrowUpGiftModel.ins.initMap(this.message.growthFundRewardList);
  }
}

export class SM_GrowthFundRewardInfoHandler extends BaseHandler<SM_GrowthFundRewardInfo> {
  /**
   * Goes through `changeGift`, so a status for an unknown step is dropped here, while the full
   * list above adds it.
   */
  override action() {
    GrowUpGiftModel.ins.changeGift(this.message.rewardStatusMap);
  }
}

export class SM_GrowthFundVipInfoHandler extends BaseHandler<SM_GrowthFundVipInfo> {
  override action() {
    // Walks through all five funds so that one absent from `vipList` is set back to not bought.
    for (const fund of FUND_TABS.keys()) GrowUpGiftModel.ins.setVipByType(fund, this.message.vipList.includes(fund));
  }
}
