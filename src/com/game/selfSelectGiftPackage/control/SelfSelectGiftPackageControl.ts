import { UIManager } from 'com/f1/ui/UIManager';
import { SelfSelectGiftPackageProtocal } from 'com/game/selfSelectGiftPackage/protocal/SelfSelectGiftPackageProtocal';
import { single } from 'engine';

export class SelfSelectGiftPackageControl {
  static get ins() {
    return single(SelfSelectGiftPackageControl);
  }

  get protocol() {
    return SelfSelectGiftPackageProtocal.ins;
  }

  openSelfPackageMainPanel() {
    UIManager.ins.openModuleByName('sub.selfPackage.view.SelfPackageMainPanel');
  }
  openSelfSelectPackagePanel(packId: number, _unused?: unknown) {
    UIManager.ins.openModuleByName('sub.selfPackage.view.SelfSelectPackagePanel', 'SetData', [packId]);
  }
}
