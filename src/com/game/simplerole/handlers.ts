import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { SimpleRoleModel } from 'com/game/simplerole/model/SimpleRoleModel';
import type { SM_AccountAlterDetailInfo } from 'com/zkProtocol/player';

/** The server sends something else under this message's id now. */
export class ResSM_AccountAlterDetailInfoHandler extends BaseHandler<SM_AccountAlterDetailInfo> {
  override action() {
    SimpleRoleModel.ins.info = this.message.accountAlterDetailInfo;
    SimpleRoleModel.ins.event('SimpleRoleEvents_UPDATE_INFO');
  }
}
