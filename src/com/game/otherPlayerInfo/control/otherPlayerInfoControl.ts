import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class otherPlayerInfoControl {
  static get ins() {
    return single(otherPlayerInfoControl);
  }

  OpenOtherPlayerWingPrePanel() {
    UIManager.ins.openModuleByName('sub.otherPlayerInfo.view.OtherPlayerWingRefinePreViewPanel');
  }
}
