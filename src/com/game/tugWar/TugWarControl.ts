import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class TugWarControl {
  static get ins() {
    return single(TugWarControl);
  }

  OpenFightPanel() {
    UIManager.ins.openModuleByName('sub.tugWar.TugWarFightPanel');
  }
  CloseFightPanel() {
    UIManager.ins.closeModuleByName('sub.tugWar.TugWarFightPanel');
  }
  GetModel(): { levelId: number } {
    return pending('TugWarControl.GetModel') ?? { levelId: 0 };
  }
}
