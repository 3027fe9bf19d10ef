import { UIManager } from 'com/f1/ui/UIManager';
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { AllianceProtocol } from 'com/game/alliance/protocol/AllianceProtocol';
import { EventDispatcher, pending, single } from 'engine';

/** Raises "on_assist". */
export class AllianceControl extends EventDispatcher {
  static get ins() {
    return single(AllianceControl);
  }

  readonly protocol = new AllianceProtocol();

  /** The own alliance, or those that can be joined. */
  openAllianceFuncPanel() {
    if (AllianceModel.ins.hasAlliance) {
      this.protocol.getAllianceMainInfo();
      UIManager.ins.openModuleByName('sub.alliance.view.AllianceFuncPanel');
    } else {
      this.protocol.reqAllianceLastList();
      UIManager.ins.openModuleByName('sub.alliance.view.AllianceApplyMainPanel');
    }
  }
  openAllianceGvgMainPanel() {
    UIManager.ins.openModuleByName('sub.alliancegvg.AllianceGvgMainPanel');
  }
  updateAllianceMainPanel(): void {
    return pending('AllianceControl.updateAllianceMainPanel');
  }
}
