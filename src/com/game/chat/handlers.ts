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
    // In a running session it only brings what has been missed.
    const missed = messageList.filter((line) => !ChatModel.isKnown(line));
    ChatModel.msgObj.clear();
    for (const line of messageList) ChatModel.setMsgConCount(line);
    let lastStored: SM_Chat | null = null;
    for (const line of missed) {
      lastStored = ChatModel.addMsg(line, false) ? line : null;
      if (lastStored) ChatControl.ins.updateCommonPanel(line);
    }
    if (lastStored) ChatControl.ins.setMainTopChatContent(lastStored);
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
