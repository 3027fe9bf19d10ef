import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_CheckShareCode, CM_ShareCode } from 'com/zkProtocol/invitegift';

export class ShareCodeProtocol extends BaseProtocol {
  RequestShareCode(type: number, ext: string) {
    this.request(CM_ShareCode, { type, ext });
  }

  /** Reports the code with which a new player came. */
  RequestCheckShareCode(code: string) {
    this.request(CM_CheckShareCode, { code });
  }
}
