import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_ComplianceTaskInfo } from 'com/zkProtocol/modeltask';
import { GoalActivityModel } from './model/GoalActivityModel';

export class SM_ComplianceTaskInfoHandler extends BaseHandler<SM_ComplianceTaskInfo> {
  override action() {
    GoalActivityModel.ins.setComplianceTaskInfo(this.message);
  }
}
