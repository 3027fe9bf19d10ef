import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class ChatControl {
  static get ins() {
    return single(ChatControl);
  }

  /** Adds a line to the in-game log panel. */
  addForceGameLog(_text: string): void {
    return pending('ChatControl.addForceGameLog');
  }
  openCommonChatPanel() {
    UIManager.ins.openModuleByName('sub.chat.view.CommonChatPanel');
  }
  get isOpenChat(): boolean {
    return UIManager.ins.getModuleIsOpen('sub.chat.view.CommonChatPanel');
  }
}
