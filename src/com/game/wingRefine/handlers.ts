import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_WingInfo, SM_WingResource } from 'com/zkProtocol/wing';
import { WingRefineControl } from './control/WingRefineControl';
import { WingRefineModel } from './model/WingRefineModel';

export class WingInfoHandler extends BaseHandler<SM_WingInfo> {
  override action() {
    WingRefineControl.ins.updateWing(this.message.wingVO);
  }
}

export class WingResourceHandler extends BaseHandler<SM_WingResource> {
  override action() {
    WingRefineModel.ins.updateCurAttrs(this.message);
  }
}
