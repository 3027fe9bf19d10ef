/*
 * Passes three mount messages on to the shared MountModel and keeps no state: the full list
 * replaces all records, a single record changes one mount, and the last message changes only the
 * look shown.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_AllMountInfo, SM_HallucinateMount, SM_MountInfo } from 'com/zkProtocol/mount';
import { MountModel } from './model/MountModel';

export class SM_AllMountInfoHandler extends BaseHandler<SM_AllMountInfo> {
  override action() {
    MountModel.ins.updateAllMountVo(this.message);
  }
}

export class SM_MountInfoHandler extends BaseHandler<SM_MountInfo> {
  override action() {
    MountModel.ins.updateActiveMountVO(this.message);
  }
}

export class SM_HallucinateMountHandler extends BaseHandler<SM_HallucinateMount> {
  override action() {
    MountModel.ins.updateHallucinateMountId(this.message.mountId);
  }
}
