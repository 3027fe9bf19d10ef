import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { Lan } from 'com/lan/Lan';
import { ZkUtil } from 'com/utils/ZkUtil';
import type {
  SM_AtContent,
  SM_Chat,
  SM_ChatList,
  SM_CheckExpressCondition,
  SM_LoadActiveExpress,
  SM_TranslateResult,
} from 'com/zkProtocol/chat';
import { ChatControl } from './control/ChatControl';
import { TranslateUtil } from './control/TranslateUtil';
import { ChatFaceCfgObj } from './model/ChatFaceCfgObj';
import { ChatModel } from './model/ChatModel';
import { PUBLIC_CHANNELS } from './model/codes';

/** Groups of faces whose refusal needs no words, and the one that has words of its own. */
const SILENT_GROUPS = [1, 2, 4, 5];
const SPECIAL_GROUP = 3;

export class SM_ChatHandler extends BaseHandler<SM_Chat> {
  override action() {
    ChatControl.ins.sm_chat(this.message);
  }
}

export class SM_ChatListHandler extends BaseHandler<SM_ChatList> {
  override action() {
    const { messageList } = this.message;
    // It may come in parts, after new lines, and again after a reconnect.
    const missed = messageList.filter((line) => !ChatModel.isKnown(line)).sort(ChatModel.sortByTime);
    ChatModel.msgObj.clear();
    for (const line of messageList) ChatModel.setMsgConCount(line);
    const stored = missed.filter((line) => ChatModel.addMsg(line, false));
    for (const line of stored) ChatControl.ins.updateCommonPanel(line);
    const newest = stored.findLast(({ channel }) => PUBLIC_CHANNELS.includes(channel));
    if (newest) ChatControl.ins.setMainTopChatContent(newest);
  }
}

export class SM_LoadActiveExpressHandler extends BaseHandler<SM_LoadActiveExpress> {
  override action() {
    ChatModel.addFaces(this.message.activeExpresses);
  }
}

export class SM_CheckExpressConditionHandler extends BaseHandler<SM_CheckExpressCondition> {
  override action() {
    const { id, canUse } = this.message;
    const control = ChatControl.ins;
    if (!canUse) explainRefusal(id);
    else if (control.isopenFacePanel) {
      control.closeFacePanel();
      control.event('SEND_SPINE_fACE', id);
    }
  }
}

export class SM_AtContentHandler extends BaseHandler<SM_AtContent> {
  override action() {
    ChatModel.readAtContent = this.message.readAtContent;
    ChatControl.ins.event('ATCONTENT_READ_UP');
  }
}

export class SM_TranslateResultHandler extends BaseHandler<SM_TranslateResult> {
  override action() {
    TranslateUtil.translationBack(this.message);
  }
}

function explainRefusal(faceId: number) {
  const group = ChatFaceCfgObj.ins.getCfgById(faceId)?.belong;
  if (group === undefined || SILENT_GROUPS.includes(group)) return;
  ZkUtil.showMsg(group === SPECIAL_GROUP ? Lan.getLan(10820) : Lan.getLan(10821, [group]));
}
