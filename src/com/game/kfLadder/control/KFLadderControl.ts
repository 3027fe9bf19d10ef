import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class KFLadderControl {
  static get ins() {
    return single(KFLadderControl);
  }

  openPanel() {
    const panel = 'sub.kfLadder.view.KFLadderMainPanel';
    if (!UIManager.ins.getModuleIsOpen(panel)) UIManager.ins.openModuleByName(panel);
  }
}
