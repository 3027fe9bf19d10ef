import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_ClientSetting } from 'com/zkProtocol/clientsetting';

export class SystemSettingProtocol extends BaseProtocol {
  /** Has the server keep settings of the client. */
  reqAutoPickUpSetting(clientSettings: Map<number, number>) {
    this.request(CM_ClientSetting, { clientSettings });
  }
}
