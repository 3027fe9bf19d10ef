import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_LoadAssemble, CM_UpdateAutoAssembleTime } from 'com/zkProtocol/allianceassemble';
import { single } from 'engine';

export class AllianceMassProtocol extends BaseProtocol {
  static get ins() {
    return single(AllianceMassProtocol);
  }

  /** Asks for the teams of the hunt. */
  reqLoadAssemble() {
    this.request(CM_LoadAssemble);
  }
  /** Renews the time in which the player joins by himself. */
  reqUpdateAutoAssembleTime() {
    this.request(CM_UpdateAutoAssembleTime);
  }
}
