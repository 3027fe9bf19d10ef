import { bool, int, list, long, message, record, text } from 'com/common/connect/structure/declare';
import { I18nWrapInfo } from './model';
import { PlayerAppearVO } from './player';

// Chat: lines, faces, mentions and translations.

export class ChatParam extends record({
  type: int, // 4 an item, 5 a call for help, 12 a place on the field-boss map
  value: text, // object id of the item; else two values joined by "_"
}) {
  static of(type: number, value: { toString(): string }): ChatParam {
    const param = new ChatParam();
    param.type = type;
    param.value = value.toString();
    return param;
  }
}

export class CrossChatReceiver extends record({ playerId: long, serverId: int }) {}

export class Sender extends record({
  id: long, // the player
  senderId: long,
  nickName: text,
  job: int,
  sex: int,
  fightScore: long,
  asuramName: text, // the alliance
  level: int,
  changeJob: int, // step of the job
  rebirth: int,
  honourId: int,
  gmLevel: int, // 1 a game master
  skinType: int,
  plat: text, // server name
  orgPlat: text,
  serverId: int,
  orgServerId: int,
  titleId: int,
  appearVO: () => PlayerAppearVO,
  headUrl: text,
  dezarType: int,
  headDisguise: int,
}) {}

export class CM_PrivateChat extends message(-2201, {
  content: text,
  params: list(ChatParam),
  receiver: text,
  colorId: int,
}) {}

export class CM_Chat extends message(-2202, {
  channelId: int,
  content: text,
  colorId: int,
  params: list(ChatParam),
  crossParam: list(CrossChatReceiver),
  plat: text, // the player's server
  atContent: text, // mentions
}) {}

export class SM_Chat extends message(-2203, {
  channel: int,
  content: text,
  sender: Sender,
  reciver: text,
  reciverPlayerId: long,
  reciverServerId: int,
  createTime: long,
  infos: list(() => I18nWrapInfo),
  colorId: int,
  bgColorId: int,
  chatBadgeId: int,
  hasSend: bool,
  atContent: text,
}) {
  /** Makes the text that the chat shows of a line; the chat puts it here. */
  static showText: (line: SM_Chat) => string | null = () => null;

  // The rest stays with the client.

  /** How the line is drawn, as `ChatModel.getType` gives it. */
  viewType = -1;
  /** The client has made the line itself, of a notice: its content is markup, not a player's words. */
  isMarkup = false;
  height = 0;
  /** State and text of its translation. */
  langStatus = 0;
  langStr = '';
  private isTextDue = false;
  private shownText: string | null = null;

  /** Has the shown text made anew when it is next read. */
  setParseStr() {
    this.isTextDue = true;
  }

  get parseStr(): string | null {
    if (this.isTextDue) {
      this.isTextDue = false;
      this.shownText = SM_Chat.showText(this);
    }
    return this.shownText;
  }
  /** Assigning changes nothing; without this it would throw. */
  set parseStr(_text: string | null) {}
}

export class SM_ChatList extends message(-2204, { hasNew: bool, messageList: list(SM_Chat) }) {}
export class CM_ReqChatBrowOrColorWord extends message(-2210, { defaultcolorId: int }) {}
export class CM_Broadcast extends message(-2212, { i18nid: int, params: list(ChatParam), channelId: int }) {}

export class CM_CheckExpressCondition extends message(-2213, {
  id: int, // row of EXPRESSRESOURCE
}) {}

export class SM_CheckExpressCondition extends message(-2214, { id: int, canUse: bool }) {}

export class CM_LoadActiveExpress extends message(-2215, {}) {}

export class SM_LoadActiveExpress extends message(-2216, {
  activeExpresses: list(int), // unlocked faces, rows of EXPRESSRESOURCE
}) {}

export class CM_PhoneMsg extends message(-2217, {
  phoneModel: text,
  rewinavalue: text, // memory of the device, or the name of the host
}) {}

export class CM_UpdateAtContent extends message(-2219, { atContent: text }) {}

export class SM_AtContent extends message(-2220, {
  readAtContent: list(text), // mentions that were read
}) {}

export class CM_TranslateText extends message(-2221, {
  uniqueId: text, // comes back with the answer
  textSource: text,
  targetLanguage: text,
}) {}

export class SM_TranslateResult extends message(-2222, {
  uniqueId: text,
  result: int, // 0 translated
  textSource: text,
  targetLanguage: text,
  translateResult: text,
}) {}
