import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class SoulRoadControl {
  static get ins() {
    return single(SoulRoadControl);
  }

  /** Tab 0 is the normal road, 1 the hard one. */
  openMainPanel(tab = 0) {
    UIManager.ins.openModuleByName('sub.soulRoad.SoulRoadPanel', '', [tab]);
  }
}
