/*
 * Sends the request to claim growth fund steps; one call can carry the ids of several steps.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_ReceiveGrowthFund } from 'com/zkProtocol/growthfund';
import { single } from 'engine';

export class GrowUpGiftProtocol extends BaseProtocol {
  static get ins() {
    return single(GrowUpGiftProtocol);
  }

  Req_CM_ReceiveGrowthFund(idList: number[]) {
    this.request(CM_ReceiveGrowthFund, { idList });
  }
}
