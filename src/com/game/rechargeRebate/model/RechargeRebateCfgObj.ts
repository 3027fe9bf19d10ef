import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';

export class RechargeRebateCfgObj {
  static get ins() {
    return single(RechargeRebateCfgObj);
  }

  readonly innerCoinId = ConfigValueHelper.getInteger(201804);
  /** With fewer of them a tap offers their exchange. */
  readonly innerCoinSellLimit = ConfigValueHelper.getInteger(201806);
}
