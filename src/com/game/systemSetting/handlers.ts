/*
 * Receives the server's messages about client settings and push notices. Each handler hands the
 * content of its message straight to the object that keeps it, ClientSettingId or
 * SystemSettingModel, and holds no state of its own.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { ClientSettingId } from 'com/game/common/ClientSettingId';
import { SystemSettingModel } from 'com/game/systemSetting/model/SystemSettingModel';
import type { SM_ClientSetting, SM_ClientSettingUpdate } from 'com/zkProtocol/clientsetting';
import type { SM_WeChatNoticeSetting } from 'com/zkProtocol/wechatnotice';

export class ResClientSettingHandler extends BaseHandler<SM_ClientSetting> {
  override action() {
    ClientSettingId.setSetting(this.message.clientSettings);
  }
}

export class SM_ClientSettingUpdateHandler extends BaseHandler<SM_ClientSettingUpdate> {
  override action() {
    ClientSettingId.updateSetting(this.message.clientSettings);
  }
}

export class SM_WeChatNoticeSettingHandler extends BaseHandler<SM_WeChatNoticeSetting> {
  override action() {
    // Despite its name, this call passes the server's settings into the model; nothing is returned
    // here.
    SystemSettingModel.ins.GetServerNoticeInfo(this.message.settings);
  }
}
