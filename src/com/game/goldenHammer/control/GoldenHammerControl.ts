import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class GoldenHammerControl {
  static get ins() {
    return single(GoldenHammerControl);
  }

  openGoldenHammerMainPanel() {
    UIManager.ins.openModuleByName('sub.goldenHammer.view.GoldenHammerMainPanel');
  }
  openGoldenShipMainPanel() {
    UIManager.ins.openModuleByName('sub.goldenHammer.view.GoldenShipMainPanel');
  }
}
