import { UIManager } from 'com/f1/ui/UIManager';
import { ChatProtocol } from 'com/game/chat/protocol/ChatProtocol';
import { UserObj } from 'com/game/model/UserObj';
import type { SM_Chat } from 'com/zkProtocol/chat';
import { EventDispatcher, pending, single } from 'engine';

/** Raises "Event_Unread_Num". */
export class ChatControl extends EventDispatcher {
  static get ins() {
    return single(ChatControl);
  }

  /** Lets developers use their keys and screens. The server still decides what a player may do. */
  isOpenGM = true;
  private readonly protocol = new ChatProtocol();

  /** Sends a developer command, for players whom the server has marked. */
  gm(command: string) {
    if (UserObj.ins.playerInfo.isOpenGm) this.protocol.gm(command);
  }
  /** Adds a line to the in-game log panel. */
  addForceGameLog(_text: string): void {
    return pending('ChatControl.addForceGameLog');
  }
  /** Takes a line of the server, or one that the client makes itself. */
  sm_chat(_line: SM_Chat): void {
    return pending('ChatControl.sm_chat');
  }
  openCommonChatPanel() {
    UIManager.ins.openModuleByName('sub.chat.view.CommonChatPanel');
  }
  get isOpenChat(): boolean {
    return UIManager.ins.getModuleIsOpen('sub.chat.view.CommonChatPanel');
  }
}
