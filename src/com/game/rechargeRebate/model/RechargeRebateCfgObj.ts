import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';

/** The coins that can pay for a product in the place of money, and what they are worth. */
export class RechargeRebateCfgObj {
  static get ins() {
    return single(RechargeRebateCfgObj);
  }

  /** For one unit of money. */
  readonly innerCoinRate = ConfigValueHelper.getInteger(201801);
  readonly diamondRate = ConfigValueHelper.getInteger(201802);
  /** Diamonds for one inner coin. */
  readonly exchangeRate = ConfigValueHelper.getInteger(201803);
  readonly innerCoinId = ConfigValueHelper.getInteger(201804);
  /** With fewer of them a tap offers their exchange. */
  readonly innerCoinSellLimit = ConfigValueHelper.getInteger(201806);
  readonly tokenCoinId = ConfigValueHelper.getInteger(201808);
  readonly innerCoinIdPrivate = 10011;

  convertMoneyToDiamond(money: number): number {
    return money * this.diamondRate;
  }
  convertMoneyToInnerCoin(money: number): number {
    return money * this.innerCoinRate;
  }
  convertInnerCoinToDiamond(coins: number): number {
    return coins * this.exchangeRate;
  }
}
