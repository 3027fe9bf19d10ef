import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { CM_ClientSetting } from 'com/zkProtocol/clientsetting';
import { CM_ChangePlayerModel } from 'com/zkProtocol/player';
import { CM_WeChatNoticeSetting } from 'com/zkProtocol/wechatnotice';

export class SystemSettingProtocol extends BaseProtocol {
  /** Has the server keep settings of the client. */
  reqAutoPickUpSetting(clientSettings: Map<number, number>) {
    this.request(CM_ClientSetting, { clientSettings });
  }
  setShowPlayerId(showPlayerId: long) {
    this.request(CM_ChangePlayerModel, { showPlayerId });
  }
  /** Has the server keep which push notices the player takes. */
  ReqWechatNoticeSetting(open: boolean, settings: Map<number, number>) {
    this.request(CM_WeChatNoticeSetting, { open, settings });
  }
}
