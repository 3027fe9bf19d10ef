import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_RedPointRemove } from 'com/zkProtocol/redpoint';
import { single } from 'engine';

export class ReddotProtocol extends BaseProtocol {
  static get ins() {
    return single(ReddotProtocol);
  }

  reqRedPointRemove(type: number) {
    this.request(CM_RedPointRemove, { type });
  }
}
