import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class SelfSelectGiftPackageControl {
  static get ins() {
    return single(SelfSelectGiftPackageControl);
  }

  openSelfPackageMainPanel() {
    UIManager.ins.openModuleByName('sub.selfPackage.view.SelfPackageMainPanel');
  }
}
