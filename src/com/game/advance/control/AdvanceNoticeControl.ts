import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class AdvanceNoticeControl {
  static get ins() {
    return single(AdvanceNoticeControl);
  }

  openAdvanceNoticePanel() {
    UIManager.ins.openModuleByName('sub.advance.AdvanceNoticePanel');
  }
}
