import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class ArenaNewControl {
  static get ins() {
    return single(ArenaNewControl);
  }

  OpenShopPanel() {
    UIManager.ins.openModuleByName('sub.arenaNew.view.ArenaCopyNewShopPanel');
  }
}
