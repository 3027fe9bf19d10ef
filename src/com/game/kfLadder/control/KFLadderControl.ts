import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class KFLadderControl {
  static get ins() {
    return single(KFLadderControl);
  }

  openPanel() {
    const panel = 'sub.kfLadder.view.KFLadderMainPanel';
    if (!UIManager.ins.getModuleIsOpen(panel)) UIManager.ins.openModuleByName(panel);
  }

  openFightView(): void {
    return pending('KFLadderControl.openFightView');
  }
  closeFightView(): void {
    return pending('KFLadderControl.closeFightView');
  }
  getReport(): void {
    return pending('KFLadderControl.getReport');
  }
}
