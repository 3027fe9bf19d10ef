import { pending, single } from 'engine';

export class RechargeRebateModel {
  static get ins() {
    return single(RechargeRebateModel);
  }

  checkMoneyRed(): boolean {
    return pending('RechargeRebateModel.checkMoneyRed') ?? false;
  }
}
