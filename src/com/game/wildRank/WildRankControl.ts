import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class WildRankControl {
  static get ins() {
    return single(WildRankControl);
  }

  openMainPanel() {
    UIManager.ins.openModuleByName('sub.wildRank.WildRankMainPanel');
  }
}
