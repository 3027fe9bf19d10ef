import { bool, int, list, long, message, record, text } from 'com/common/connect/structure/declare';
import { I18nWrapInfo } from './model';
import { PlayerAppearVO } from './player';

export class ChatParam extends record({ type: int, value: text }) {}
export class CrossChatReceiver extends record({ playerId: long, serverId: int }) {}

export class Sender extends record({
  id: long,
  senderId: long,
  nickName: text,
  job: int,
  sex: int,
  fightScore: long,
  asuramName: text,
  level: int,
  changeJob: int,
  rebirth: int,
  honourId: int,
  gmLevel: int,
  skinType: int,
  plat: text,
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
  plat: text,
  atContent: text,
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
}) {}

export class SM_ChatList extends message(-2204, { hasNew: bool, messageList: list(SM_Chat) }) {}
export class CM_ReqChatBrowOrColorWord extends message(-2210, { defaultcolorId: int }) {}

export class CM_Broadcast extends message(-2212, { i18nid: int, params: list(ChatParam), channelId: int }) {}

export class CM_CheckExpressCondition extends message(-2213, { id: int }) {}
export class SM_CheckExpressCondition extends message(-2214, { id: int, canUse: bool }) {}

export class CM_LoadActiveExpress extends message(-2215, {}) {}
export class SM_LoadActiveExpress extends message(-2216, { activeExpresses: list(int) }) {}

export class CM_PhoneMsg extends message(-2217, { phoneModel: text, rewinavalue: text }) {}
export class CM_UpdateAtContent extends message(-2219, { atContent: text }) {}

export class SM_AtContent extends message(-2220, { readAtContent: list(text) }) {}
export class CM_TranslateText extends message(-2221, { uniqueId: text, textSource: text, targetLanguage: text }) {}

export class SM_TranslateResult extends message(-2222, {
  uniqueId: text,
  result: int,
  textSource: text,
  targetLanguage: text,
  translateResult: text,
}) {}
