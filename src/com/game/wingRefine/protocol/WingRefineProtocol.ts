import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import {
  CM_AwakenWing,
  CM_ShowAwakenWing,
  CM_UnlockWing,
  CM_UpgradeWing,
  CM_UseWing,
  CM_WingResource,
} from 'com/zkProtocol/wing';

export class WingRefineProtocol extends BaseProtocol {
  /** `op` 0 refines; any other goes to the next stage. */
  ReqWingRefine(op: number, count: number) {
    this.request(CM_UpgradeWing, { op, count });
  }
  ReqAwakenWing(id: number) {
    this.request(CM_AwakenWing, { id });
  }
  ReqShowAwakenWing(id: number, op: number) {
    this.request(CM_ShowAwakenWing, { op, id });
  }
  ReqUnLockWing(wingId: number) {
    this.request(CM_UnlockWing, { wingId });
  }
  ReqUseWing(wingId: number) {
    this.request(CM_UseWing, { wingId });
  }
  /** Asks for the attributes of levels. */
  ReqWingResource(ids: number[]) {
    this.request(CM_WingResource, { ids });
  }
}
