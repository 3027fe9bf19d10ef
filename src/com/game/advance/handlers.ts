/*
 * Records which preview rewards are taken when the server sends the list or confirms a single
 * claim. Both messages end in the same function, which then refreshes the open screen and the red
 * dot.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { UIManager } from 'com/f1/ui/UIManager';
import type { SM_AdvanceNotice, SM_GainAdvanceNoticeReward } from 'com/zkProtocol/advancenotice';
import { AdvanceNoticeControl } from './control/AdvanceNoticeControl';
import { AdvanceNoticeModel } from './model/AdvanceNoticeModel';

export class SM_AdvanceNoticeHandler extends BaseHandler<SM_AdvanceNotice> {
  override action() {
    noteClaimed(...this.message.gainRewardIdList);
  }
}

export class SM_GainAdvanceNoticeRewardHandler extends BaseHandler<SM_GainAdvanceNoticeReward> {
  override action() {
    noteClaimed(this.message.advanceNoticeId);
  }
}

function noteClaimed(...rewardIds: number[]) {
  // Ids are only added, never removed. This has to come first, because the dot check below reads
  // these marks.
  for (const id of rewardIds) AdvanceNoticeModel.ins.gainRewardIdObj[id] = true;
  UIManager.ins.upModuleData('sub.advance.AdvanceNoticePanel', 'refreshView');
  AdvanceNoticeControl.ins.checkAllRedPoint();
}
