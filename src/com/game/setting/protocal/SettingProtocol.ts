import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_ChangeName } from 'com/zkProtocol/changename';
import { CM_ActivCode } from 'com/zkProtocol/http';
import { CM_PanelFirstOpen } from 'com/zkProtocol/panelfirstopen';
import { single } from 'engine';

export class SettingProtocol extends BaseProtocol {
  static get ins() {
    return single(SettingProtocol);
  }

  changeName(changeName: string) {
    this.request(CM_ChangeName, { changeName });
  }
  /** Asks for what a gift code is worth. */
  activCode(code: string) {
    this.request(CM_ActivCode, { code });
  }
  /** Tells that the player has been asked to subscribe to a push notice. */
  reqPanelFirstOpen(id: number) {
    this.request(CM_PanelFirstOpen, { id });
  }
}
