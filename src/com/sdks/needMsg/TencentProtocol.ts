import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { single } from 'engine';
import { CM_GetShareSig } from './messages';

export class TencentProtocol extends BaseProtocol {
  static get ins() {
    return single(TencentProtocol);
  }

  getTencentSig() {
    this.request(CM_GetShareSig);
  }
}
