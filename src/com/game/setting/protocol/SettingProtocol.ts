import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_PanelFirstOpen } from 'com/zkProtocol/panelfirstopen';
import { single } from 'engine';

export class SettingProtocol extends BaseProtocol {
  static get ins() {
    return single(SettingProtocol);
  }

  /** Tells that the player has been asked to subscribe to a push notice. */
  reqPanelFirstOpen(id: number) {
    this.request(CM_PanelFirstOpen, { id });
  }
}
