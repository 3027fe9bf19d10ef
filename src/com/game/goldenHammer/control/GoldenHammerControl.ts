import { UIManager } from 'com/f1/ui/UIManager';
import { GoldenHammerCfgObj } from 'com/game/goldenHammer/model/GoldenHammerCfgObj';
import { single } from 'engine';

export class GoldenHammerControl {
  static get ins() {
    return single(GoldenHammerControl);
  }

  get goldenHammerItemID(): number {
    return GoldenHammerCfgObj.ins.getConfig(30087)?.itemId ?? 0;
  }
  get goldenHammerItemID2(): number {
    return GoldenHammerCfgObj.ins.getConfig(30089)?.itemId ?? 0;
  }

  openGoldenHammerMainPanel(flag = false) {
    UIManager.ins.openModuleByName('sub.goldenHammer.view.GoldenHammerMainPanel', '', flag);
  }
  openGoldenShipMainPanel(flag = false) {
    UIManager.ins.openModuleByName('sub.goldenHammer.view.GoldenShipMainPanel', '', flag);
  }
}
