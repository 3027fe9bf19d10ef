/*
 * Sends the rebirth request without filling in any fields; nothing in the class takes an answer.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_Rebirth } from 'com/zkProtocol/miraclehandbook';
import { single } from 'engine';

export class MiracleManualProtocal extends BaseProtocol {
  static get ins() {
    return single(MiracleManualProtocal);
  }

  ReqRebirth() {
    this.request(CM_Rebirth);
  }
}
