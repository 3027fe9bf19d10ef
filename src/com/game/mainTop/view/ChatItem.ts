import { ChatControl } from 'com/game/chat/control/ChatControl';
import { ChatFaceCfgObj } from 'com/game/chat/model/ChatFaceCfgObj';
import { ChatModel } from 'com/game/chat/model/ChatModel';
import { ChatUtil } from 'com/game/chat/model/ChatUtil';
import { Attachment, Channel } from 'com/game/chat/model/codes';
import { CommonModel } from 'com/game/common/CommonModel';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { UserObj } from 'com/game/model/UserObj';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { Lan } from 'com/lan/Lan';
import { ChatItemUI } from 'com/ui/ChatItemUI';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { SM_Chat } from 'com/zkProtocol/chat';
import { I18CardInfo } from 'com/zkProtocol/i18n';
import { ClassUtils, Rectangle } from 'engine';

const functions = { alliance: 30041, world: 30042 };
const CLICK_SOUND = 438;
const emptyText = 14268000122;
const cardTexts = { own: 6606011, other: 6606012 };
const styles = {
  plain: { color: '#ffffff', strokeColor: '#5C5C5C' },
  /** For lines that mention the player. */
  mention: { color: '#70ffff', strokeColor: '#5386C6' },
};
/** How much of a line shows. */
const window = { width: 200, height: 36, above: 10 };

/** The newest line of the chat on the main screen. */
export class ChatItem extends ChatItemUI {
  declare private _chatMsg: SM_Chat | null;

  protected override $initFields() {
    super.$initFields();
    this._chatMsg = null;
  }

  protected override initialize() {
    super.initialize();
    for (const part of [this.htmlBox, this.labBox]) {
      part.scrollRect = new Rectangle(0, -window.above, window.width, window.height);
      part.y -= window.above;
    }
    this.onOpenButtonChanged(functions.alliance);
  }

  addLis() {
    this.btnChat.on('click', this, this.onClickChatHandler);
    GameMenuType.ins.on('OPEN_FUN_BUTTON_CHANGED', this, this.onOpenButtonChanged);
    ChatControl.ins.on('Event_Unread_Num', this, this.onOpenButtonChanged);
    CommonModel.ins.on('SHOW_CHAT', this, this.onShowChat);
  }
  removeLis() {
    this.btnChat.off('click', this, this.onClickChatHandler);
    GameMenuType.ins.off('OPEN_FUN_BUTTON_CHANGED', this, this.onOpenButtonChanged);
    ChatControl.ins.off('Event_Unread_Num', this, this.onOpenButtonChanged);
    CommonModel.ins.off('SHOW_CHAT', this, this.onShowChat);
  }

  refresh() {
    this.setMainTopChatContent(ChatModel.lastShowMsg);
  }

  /** Null tells that nobody has written yet. */
  setMainTopChatContent(line: SM_Chat | null) {
    const { txtChannel, txtChatContent, LabChatContent } = this;
    if (!line) {
      txtChatContent.visible = false;
      LabChatContent.visible = false;
      Object.assign(txtChannel, { color: '#ffffff', fontSize: 20, width: 268, align: 'center' });
      txtChannel.text = Lan.getLan(emptyText);
      return;
    }
    if (!ChatModel.isReport(line) && ChatFaceCfgObj.ins.isChannelOpen(line.channel)) this.showLine(line);
  }

  /** Takes the line away once its sender is muted. */
  upRerort() {
    if (!this._chatMsg || !ChatModel.isReport(this._chatMsg)) return;
    this.txtChatContent.innerHTML = '';
    this.LabChatContent.text = '';
  }

  onOpenButtonChanged(functionId: number) {
    if (functionId !== functions.alliance && functionId !== functions.world) return;
    this.btnChat.visible = UIOperUtil.checkOpen(functions.alliance) || UIOperUtil.checkOpen(functions.world);
    this.redChat.skin = unreadSkin();
  }

  onClickChatHandler() {
    GSoundManager.ins.playSound(CLICK_SOUND);
    ChatControl.ins.openCommonChatPanel();
  }

  showBox(isShown: boolean) {
    this.box.visible = isShown;
    this.btnChat.width = isShown ? 327 : 61;
  }

  private onShowChat({ chatMsg }: { chatMsg: SM_Chat | null }) {
    this.setMainTopChatContent(chatMsg);
  }

  private showLine(line: SM_Chat) {
    const { txtChannel, txtChatContent, LabChatContent } = this;
    this._chatMsg = line;
    const first = line.infos[0];
    const isCard = first?.type === Attachment.CARD;
    if (isCard)
      line.content = Lan.getLan(
        first.info instanceof I18CardInfo && first.info.type === 1 ? cardTexts.own : cardTexts.other,
      );
    const name = line.sender ? line.sender.nickName : line.reciver;
    const prefix = name && name !== 'null' ? `${name}:` : '';
    Object.assign(txtChannel, { color: '#38eefa', fontSize: 20, width: 58, align: 'right' });
    txtChannel.text = ChatModel.CHANNEL_WORD[line.channel] ?? '';
    const isPlain = isCard || !ChatUtil.isForbidden(line.parseStr ?? '');
    LabChatContent.visible = isPlain;
    txtChatContent.visible = !isPlain;
    const isMention = (line.atContent ?? '').includes(String(UserObj.ins.playerInfo.personId));
    Object.assign(isPlain ? LabChatContent : txtChatContent, isMention ? styles.mention : styles.plain);
    if (isPlain) LabChatContent.text = prefix + line.content;
    else {
      const hasApplications = first?.type !== Attachment.TEAM_APPLICATION;
      const content = ChatUtil.parseParams(ChatUtil.parseContent(line), line.infos, 36, true, hasApplications, -10);
      txtChatContent.innerHTML = HtmlTextUtil.escape(prefix) + content;
    }
  }
}

/** Red for lines of the alliance or the team, yellow for those of strangers. */
function unreadSkin(): string {
  const hasUnread = (channel: number) =>
    UIOperUtil.checkOpen(ChatModel.getOpenFuncId(channel)) && ChatModel.getUnreadMsgNum(channel) > 0;
  if (hasUnread(Channel.ALLIANCE)) return 'skins/skins_red.png';
  if (hasUnread(Channel.WORLD) || hasUnread(Channel.FIELD)) return 'skins/skins_yellow.png';
  return hasUnread(Channel.TEAM) ? 'skins/skins_red.png' : '';
}

ClassUtils.register('com.game.mainTop.view.ChatItem', ChatItem);
