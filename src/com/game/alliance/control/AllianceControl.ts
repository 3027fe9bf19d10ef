import { UIManager } from 'com/f1/ui/UIManager';
import { EventDispatcher, pending, single } from 'engine';

/** Raises "on_assist". */
export class AllianceControl extends EventDispatcher {
  static get ins() {
    return single(AllianceControl);
  }

  openAllianceFuncPanel(): void {
    return pending('AllianceControl.openAllianceFuncPanel');
  }
  openAllianceGvgMainPanel() {
    UIManager.ins.openModuleByName('sub.alliancegvg.AllianceGvgMainPanel');
  }
}
