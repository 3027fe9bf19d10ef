import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_AllianceLastList, CM_AllianceMainInfo } from 'com/zkProtocol/alliance';

export class AllianceProtocol extends BaseProtocol {
  getAllianceMainInfo() {
    this.request(CM_AllianceMainInfo);
  }
  /** Asks for alliances that can be joined. */
  reqAllianceLastList() {
    this.request(CM_AllianceLastList);
  }
}
