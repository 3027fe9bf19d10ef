import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class AllianceBossControl {
  static get ins() {
    return single(AllianceBossControl);
  }

  OpenAllianceBossPanel() {
    UIManager.ins.openModuleByName('sub.alliance.view.AllianceBossPanel');
  }
}
