import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_RefreshLimitMall } from 'com/zkProtocol/limitmall';
import { CM_GainTaskReward, CM_GainTaskRewardAll } from 'com/zkProtocol/modeltask';
import { CM_ActivityAddSign, CM_ActivitySign } from 'com/zkProtocol/serverOpen';
import { single } from 'engine';

/** The requests of a server's first week, and the claims of all task modules. */
export class ServerOpenProtocal extends BaseProtocol {
  static get ins() {
    return single(ServerOpenProtocal);
  }

  ReqActibvitySign() {
    this.request(CM_ActivitySign);
  }
  /** Signs for a day that was missed. */
  ReqActivityAddSign(day: number) {
    this.request(CM_ActivityAddSign, { day });
  }
  ReqRefreshLimitMall(activityId: number) {
    this.request(CM_RefreshLimitMall, { activityId });
  }
  ReqGetTaskReward(moduleId = 0, taskId = 0) {
    this.request(CM_GainTaskReward, { moduleId, taskId });
  }
  ReqGetAllTaskReward(moduleId = 0) {
    this.request(CM_GainTaskRewardAll, { moduleId });
  }
}
