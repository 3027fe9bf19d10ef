import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { UserObj } from 'com/game/model/UserObj';
import {
  type ChatParam,
  CM_Broadcast,
  CM_Chat,
  CM_CheckExpressCondition,
  CM_LoadActiveExpress,
  CM_PrivateChat,
  CM_ReqChatBrowOrColorWord,
  CM_TranslateText,
  CM_UpdateAtContent,
  type CrossChatReceiver,
} from 'com/zkProtocol/chat';
import { CM_GMCommand } from 'com/zkProtocol/gm';
import { single } from 'engine';

export class ChatProtocol extends BaseProtocol {
  static get ins() {
    return single(ChatProtocol);
  }

  /** Says something on a public channel. */
  cm_chat(
    channelId: number,
    content: string,
    params: ChatParam[] = [],
    receivers: CrossChatReceiver[] | null = null,
    atContent = '',
  ) {
    const plat = UserObj.ins.serverName;
    this.request(CM_Chat, { channelId, content, colorId: 0, params, crossParam: receivers ?? [], plat, atContent });
  }
  cm_privateChat(content: string, params: ChatParam[], receiver: string) {
    this.request(CM_PrivateChat, { content, params, receiver, colorId: 0 });
  }
  cm_broadcast(i18nid: number, params: ChatParam[], channelId: number) {
    this.request(CM_Broadcast, { i18nid, params, channelId });
  }
  gm(command: string) {
    this.request(CM_GMCommand, { command });
  }
  cm_colorWord(defaultcolorId: number) {
    this.request(CM_ReqChatBrowOrColorWord, { defaultcolorId });
  }
  checkSpineFace(id: number) {
    this.request(CM_CheckExpressCondition, { id });
  }
  getFaceData() {
    this.request(CM_LoadActiveExpress);
  }
  sendReadAtInfo(atContent: string) {
    this.request(CM_UpdateAtContent, { atContent });
  }
  sendTranslateText(uniqueId: string, textSource: string, targetLanguage: string) {
    this.request(CM_TranslateText, { uniqueId, textSource, targetLanguage });
  }
}
