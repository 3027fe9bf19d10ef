import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class CelebrateOpenServerActivityControl {
  static get ins() {
    return single(CelebrateOpenServerActivityControl);
  }

  openCelebratyOpenServerMainPanel() {
    UIManager.ins.openModuleByName('sub.celebrateOpenServerActivity.view.CelebrateOpenServerActivityPanel');
  }
}
