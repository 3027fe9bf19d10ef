/*
 * Opens the main panels of the golden hammer and the golden ship by name and tells the item that
 * belongs to each. The items are read from the config row of the feature's function id.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { GoldenHammerCfgObj } from 'com/game/goldenHammer/model/GoldenHammerCfgObj';
import { HAMMER, SHIP } from 'com/game/goldenHammer/model/GoldenHammerModel';
import { single } from 'engine';

export class GoldenHammerControl {
  static get ins() {
    return single(GoldenHammerControl);
  }

  get goldenHammerItemID(): number {
    // 0 stands for a missing row.
    return GoldenHammerCfgObj.ins.getConfig(HAMMER)?.itemId ?? 0;
  }
  get goldenHammerItemID2(): number {
    return GoldenHammerCfgObj.ins.getConfig(SHIP)?.itemId ?? 0;
  }

  openGoldenHammerMainPanel(flag = false) {
    UIManager.ins.openModuleByName('sub.goldenHammer.view.GoldenHammerMainPanel', '', flag);
  }
  openGoldenShipMainPanel(flag = false) {
    UIManager.ins.openModuleByName('sub.goldenHammer.view.GoldenShipMainPanel', '', flag);
  }
}
