import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class RechargeActivityControl {
  static get ins() {
    return single(RechargeActivityControl);
  }

  openRechargeActivityPanel() {
    UIManager.ins.openModuleByName('sub.rechargeactivity.RechargeActivityPanel');
  }
}
