import { BagModel } from 'com/game/bag/model/BagModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import type { SM_RechargeRebateInfo } from 'com/zkProtocol/rechargerebate';
import { EventDispatcher, single } from 'engine';
import { RechargeRebateCfgObj } from './RechargeRebateCfgObj';

/** The money that waits to be given back, and the coins that the player can pay with. */
export class RechargeRebateModel extends EventDispatcher<'UPDATE_INFO'> {
  static get ins() {
    return single(RechargeRebateModel);
  }

  rebateInfo: SM_RechargeRebateInfo | null = null;

  setInfo(info: SM_RechargeRebateInfo) {
    this.rebateInfo = info;
    ReddotControl.ins.SetValue(ReddotConst.RECHARGE_REBATE_MONEY, this.checkMoneyRed() ? 1 : 0);
    this.event('UPDATE_INFO');
  }
  getMoneyCount(): number {
    return this.rebateInfo?.money ?? 0;
  }
  checkMoneyRed(): boolean {
    return this.getMoneyCount() > 0;
  }

  isInnerCoinEnough(amount: number): boolean {
    return owned(RechargeRebateCfgObj.ins.innerCoinId) >= amount;
  }
  isInnerCoinEnoughPrivate(amount: number): boolean {
    return owned(RechargeRebateCfgObj.ins.innerCoinIdPrivate) >= amount;
  }
  isTokenCoinEnough(amount: number): boolean {
    return owned(RechargeRebateCfgObj.ins.tokenCoinId) >= amount;
  }
  /** The player owes token coins. */
  isTokenCoinLessThanZero(): boolean {
    return !this.isTokenCoinEnough(0);
  }
}

function owned(itemId: number): number {
  return BagModel.ins.getItemNumByModelId(itemId);
}
