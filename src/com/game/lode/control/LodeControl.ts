import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class LodeControl {
  static get ins() {
    return single(LodeControl);
  }

  openLodePanel() {
    UIManager.ins.openModuleByName('sub.lode.view.LodeMainPanel');
  }
}
