import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_AfterRecharge } from 'com/zkProtocol/admin';
import type { SM_PublicCoolDownUpdate } from 'com/zkProtocol/cooldown';
import type { SM_Recharge, SM_RechargePurchase } from 'com/zkProtocol/player';
import type { SM_PlayerRechargeInfo, SM_RechargeOrder } from 'com/zkProtocol/plume';
import { RechargeControl } from './control/RechargeControl';
import { AllCDTimeManager } from './model/AllCDTimeManager';
import { RechargeModel } from './model/RechargeModel';

export class SM_AfterRechargeHandler extends BaseHandler<SM_AfterRecharge> {
  /** The purse and the counts come with messages of their own. */
  override action() {}
}

export class SM_PlayerRechargeInfoHandler extends BaseHandler<SM_PlayerRechargeInfo> {
  override action() {
    RechargeModel.ins.rechargeInfo = this.message;
  }
}

export class SM_RechargePurchaseHandler extends BaseHandler<SM_RechargePurchase> {
  override action() {
    const { idDailyRechargeCountMap, isOpenOneTime, superRechargeCountMap } = this.message;
    RechargeModel.ins.setData(idDailyRechargeCountMap, isOpenOneTime, superRechargeCountMap);
  }
}

export class SM_PublicCoolDownUpdateHandler extends BaseHandler<SM_PublicCoolDownUpdate> {
  override action() {
    AllCDTimeManager.ins.putCdTime(this.message.coolDownType, this.message.cdTime);
  }
}

export class SM_RechargeOrderHandler extends BaseHandler<SM_RechargeOrder> {
  override action() {
    RechargeControl.ins.payCallBack(this.message);
  }
}

export class SM_RechargeHandler extends BaseHandler<SM_Recharge> {
  override action() {
    RechargeControl.ins.tencent.pay(this.message);
  }
}
