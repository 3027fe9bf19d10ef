import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class BagControl {
  static get ins() {
    return single(BagControl);
  }

  OpenBagPanel() {
    UIManager.ins.openModuleByName('sub.bag.BagPanel');
  }
}
