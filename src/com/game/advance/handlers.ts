import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { UIManager } from 'com/f1/ui/UIManager';
import type { SM_AdvanceNotice, SM_GainAdvanceNoticeReward } from 'com/zkProtocol/advancenotice';
import { AdvanceNoticeControl } from './control/AdvanceNoticeControl';
import { AdvanceNoticeModel } from './model/AdvanceNoticeModel';

export class SM_AdvanceNoticeHandler extends BaseHandler<SM_AdvanceNotice> {
  override action() {
    for (const id of this.message.gainRewardIdList) AdvanceNoticeModel.ins.gainRewardIdObj[id] = true;
    AdvanceNoticeControl.ins.checkAllRedPoint();
  }
}

export class SM_GainAdvanceNoticeRewardHandler extends BaseHandler<SM_GainAdvanceNoticeReward> {
  override action() {
    AdvanceNoticeModel.ins.gainRewardIdObj[this.message.advanceNoticeId] = true;
    UIManager.ins.upModuleData('sub.advance.AdvanceNoticePanel', 'refreshView');
    AdvanceNoticeControl.ins.checkAllRedPoint();
  }
}
