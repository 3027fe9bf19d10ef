import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { SystemSettingModel } from 'com/game/systemSetting/model/SystemSettingModel';
import { Lan } from 'com/lan/Lan';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { SM_ActivCode } from 'com/zkProtocol/http';
import type { SM_PanelFirstOpen } from 'com/zkProtocol/panelfirstopen';

const accepted = 1;

/** Tells whether a gift code is good. */
export class SM_ActivCodeHandler extends BaseHandler<SM_ActivCode> {
  override action() {
    const isAccepted = this.message.code === accepted;
    ZkUtil.showMsg(isAccepted ? Lan.getLan(14268000129) : Lan.getLan(14268000130));
  }
}

export class SM_PanelFirstOpenHandler extends BaseHandler<SM_PanelFirstOpen> {
  override action() {
    SystemSettingModel.ins.initPushNoti(this.message);
  }
}
