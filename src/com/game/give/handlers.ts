import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { SM_CanPresented, SM_PresentSuccess } from 'com/zkProtocol/presented';
import { GiveModel } from './model/GiveModel';

const GIFT_SENT = 1006307;

export class SM_CanPresentedHandler extends BaseHandler<SM_CanPresented> {
  override action() {
    GiveModel.ins.event('UPDATE_INFO_CAN', this.message);
  }
}

export class SM_PresentSuccessHandler extends BaseHandler<SM_PresentSuccess> {
  override action() {
    ZkUtil.showMsgI18(GIFT_SENT);
    GiveModel.ins.event('UPDATE_INFO');
  }
}
