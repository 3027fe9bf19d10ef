import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_FreeRewardInfo } from 'com/zkProtocol/activityrecharge';
import { RechargeActivityControl } from './control/RechargeActivityControl';
import { RechargeActivityModel } from './model/RechargeActivityModel';

export class SM_FreeRewardInfoHandler extends BaseHandler<SM_FreeRewardInfo> {
  override action() {
    RechargeActivityModel.ins.rewardInfos.set(this.message.activityId, this.message.status);
    RechargeActivityControl.ins.refreshRechargeActivityPanel();
    RechargeActivityModel.ins.updateAllRed();
  }
}
