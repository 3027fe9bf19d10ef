import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { ActivityControl } from 'com/game/activity/control/ActivityControl';
import type { SM_GuardRechargeTaskInfo, SM_GuardTargetTaskInfo } from 'com/zkProtocol/modeltask';
import { GuardActivityModel } from './model/GuardActivityModel';

export class SM_GuardTargetTaskInfoHandler extends BaseHandler<SM_GuardTargetTaskInfo> {
  override action() {
    GuardActivityModel.ins.sm_GuardTargetTaskInfo = this.message;
    BadgeMgr.ins.updateBadgeState(BadgeEnum.GUARD_ACTIVITY_TARGET);
    ActivityControl.ins.updateGuardActivityMainPanel();
  }
}

export class SM_GuardRechargeTaskInfoHandler extends BaseHandler<SM_GuardRechargeTaskInfo> {
  override action() {
    GuardActivityModel.ins.sm_GuardRechargeTaskInfo = this.message;
    BadgeMgr.ins.updateBadgeState(BadgeEnum.GUARD_ACTIVITY_ACCUMULATE);
    ActivityControl.ins.updateGuardActivityMainPanel();
  }
}
