import { ModuleUtil } from 'com/f1/ui/ModuleUtil';
import { UIManager } from 'com/f1/ui/UIManager';
import { ChatProtocol } from 'com/game/chat/protocol/ChatProtocol';
import { UserObj } from 'com/game/model/UserObj';
import { GameLog } from 'com/utils/GameLog';
import type { SM_Chat } from 'com/zkProtocol/chat';
import { EventDispatcher, Handler, pending, type Sprite, single, stage } from 'engine';

const logPanelName = 'sub.chat.view.ChatGameLogPanel';

interface LogPanel extends Sprite {
  addLine(text: string): void;
}

/** Raises "Event_Unread_Num". */
export class ChatControl extends EventDispatcher {
  static get ins() {
    return single(ChatControl);
  }

  /** Lets developers use their keys and screens. The server still decides what a player may do. */
  isOpenGM = true;
  private readonly protocol = new ChatProtocol();
  private logPanel: LogPanel | null = null;

  /** Sends a developer command, for players whom the server has marked. */
  gm(command: string) {
    if (UserObj.ins.playerInfo.isOpenGm) this.protocol.gm(command);
  }

  /** Shows the log of the running game over everything, and has it take the lines. */
  openGameLog() {
    GameLog.isOpenGameLog = true;
    this.useLogPanel((panel) => stage.addChild(panel));
  }
  closeGameLog() {
    this.logPanel?.removeSelf();
  }
  get isGameLogOpen(): boolean {
    return this.logPanel?.isOnStage ?? false;
  }
  /** Adds a line to it, also while it is closed. */
  addForceGameLog(text: string) {
    this.useLogPanel((panel) => panel.addLine(text));
  }
  private useLogPanel(use: (panel: LogPanel) => void) {
    if (this.logPanel) use(this.logPanel);
    else ModuleUtil.ins.loadJsByClass(logPanelName, Handler.create(this, this.keepLogPanel, [use]));
  }
  private keepLogPanel(use: (panel: LogPanel) => void, panel: LogPanel) {
    this.logPanel ??= panel;
    this.logPanel.pos(30, 150);
    use(this.logPanel);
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
