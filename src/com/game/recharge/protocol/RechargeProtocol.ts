import { Params } from 'app';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_Recharge, CM_RechargeOpen } from 'com/zkProtocol/player';
import { CM_RechargeBuyInnerCoin, CM_RechargeOrder } from 'com/zkProtocol/plume';

export class RechargeProtocol extends BaseProtocol {
  /** Asks for what a Tencent payment needs. */
  getRecharge(rechargeId: number, plus = '') {
    this.request(CM_Recharge, { rechargeId, plus });
  }
  sendRechargeFirstOpen() {
    this.request(CM_RechargeOpen);
  }
  /** Asks for an order. */
  reqPay(resourceId: number) {
    this.request(CM_RechargeOrder, { gameId: Number.parseInt(Params.gid, 10) || 0, resourceId });
  }
  /** Pays with coins. */
  reqInnerPay(resourceId: number, itemId: number) {
    this.request(CM_RechargeBuyInnerCoin, { resourceId, itemId });
  }
}
