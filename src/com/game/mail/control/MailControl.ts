import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class MailControl {
  static get ins() {
    return single(MailControl);
  }

  openMailPanel(_flag = false): void {
    return pending('MailControl.openMailPanel');
  }
  closeWin() {
    UIManager.ins.closeModuleByName('sub.mail.view.MailWinPanel');
  }
}
