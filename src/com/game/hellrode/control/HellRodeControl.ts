import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class HellRodeControl {
  static get ins() {
    return single(HellRodeControl);
  }

  openHellRodePanel() {
    UIManager.ins.openModuleByName('sub.hellrode.HellRodePanel');
  }
}
