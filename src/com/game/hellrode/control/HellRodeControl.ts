import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class HellRodeControl {
  static get ins() {
    return single(HellRodeControl);
  }

  openHellRodePanel() {
    UIManager.ins.openModuleByName('sub.hellrode.HellRodePanel');
  }

  OpenHellRodeDungeonPanel() {
    UIManager.ins.openModuleByName('sub.hellrode.HellRodeDungeonPanel');
  }
  CloseHellRodeDungeonPanel() {
    UIManager.ins.closeModuleByName('sub.hellrode.HellRodeDungeonPanel');
  }
  sendBeastTideChallenge(): void {
    return pending('HellRodeControl.sendBeastTideChallenge');
  }
}
