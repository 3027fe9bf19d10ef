import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_MallBuy } from 'com/zkProtocol/shop';
import { single } from 'engine';

/** All shops buy with this one request. */
export class MallProtocol extends BaseProtocol {
  static get ins() {
    return single(MallProtocol);
  }

  mallBuy(id: number, num = 1, activityId = 0) {
    this.request(CM_MallBuy, { id, num, activityId });
  }
}
