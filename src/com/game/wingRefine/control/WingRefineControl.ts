import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class WingRefineControl {
  static get ins() {
    return single(WingRefineControl);
  }

  OpenWingRefinePanel() {
    UIManager.ins.openModuleByName('sub.wingRefine.view.WingRefinePanel');
  }
}
