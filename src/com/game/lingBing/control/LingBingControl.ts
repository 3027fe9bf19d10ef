import { UIOperUtil } from 'com/utils/UIOperUtil';
import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class LingBingControl {
  static get ins() {
    return single(LingBingControl);
  }

  openLingBingMainPanel() {
    if (UIOperUtil.checkOpen(31283, true)) UIManager.ins.openModuleByName('sub.lingBing.LingBingMainPanel');
  }
}
