import { pending, single } from 'engine';

export class RechargeModel {
  static get ins() {
    return single(RechargeModel);
  }

  /** Asks the phone's store for its prices. */
  GetSkuDetail(): void {
    return pending('RechargeModel.GetSkuDetail');
  }
}
