import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { otherPlayerInfoControl } from 'com/game/otherPlayerInfo/control/otherPlayerInfoControl';
import { otherPlayerInfoModel } from 'com/game/otherPlayerInfo/model/otherPlayerInfoModel';
import type { SM_InnerGMInfo } from 'com/zkProtocol/innerplayer';
import type { SM_ShowPlayerInfo } from 'com/zkProtocol/player';

export class SM_ShowPlayerInfoHandler extends BaseHandler<SM_ShowPlayerInfo> {
  override action() {
    const { playerShowInfo } = this.message;
    if (!playerShowInfo) return;
    otherPlayerInfoModel.ins.setPlayer(playerShowInfo);
    otherPlayerInfoControl.ins.OpenCheckOtherPlayerInfoPanel();
  }
}

export class SM_InnerGMInfoHandler extends BaseHandler<SM_InnerGMInfo> {
  override action() {
    otherPlayerInfoModel.ins.isInner = this.message.isInner;
  }
}
