/*
 * Hands the received rebate info message, unaltered, to the model held in
 * `RechargeRebateModel.ins`, adding no state of its own.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_RechargeRebateInfo } from 'com/zkProtocol/rechargerebate';
import { RechargeRebateModel } from './model/RechargeRebateModel';

export class SM_RechargeRebateInfoHandler extends BaseHandler<SM_RechargeRebateInfo> {
  override action() {
    RechargeRebateModel.ins.setInfo(this.message);
  }
}
