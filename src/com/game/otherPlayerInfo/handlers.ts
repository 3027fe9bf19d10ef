import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { otherPlayerInfoModel } from 'com/game/otherPlayerInfo/model/otherPlayerInfoModel';
import type { SM_InnerGMInfo } from 'com/zkProtocol/innerplayer';

export class SM_InnerGMInfoHandler extends BaseHandler<SM_InnerGMInfo> {
  override action() {
    otherPlayerInfoModel.ins.isInner = this.message.isInner;
  }
}
