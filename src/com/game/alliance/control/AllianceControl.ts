import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class AllianceControl {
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
