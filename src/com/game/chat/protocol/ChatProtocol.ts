import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_GMCommand } from 'com/zkProtocol/gm';

export class ChatProtocol extends BaseProtocol {
  gm(command: string) {
    this.request(CM_GMCommand, { command });
  }
}
