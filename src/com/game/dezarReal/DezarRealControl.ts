import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class DezarRealControl {
  static get ins() {
    return single(DezarRealControl);
  }

  openHunheTipPanel(item: unknown, flag = false, extra?: unknown) {
    UIManager.ins.openModuleByName('sub.dezarReal.DezarRealTipPanel', '', [item, flag, extra]);
  }
}
