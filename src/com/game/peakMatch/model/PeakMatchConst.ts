import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ENERGY_SHOP } from '../constant/codes';

/** [item, count] */
const REFRESH_PRICE = 203709;

export class PeakMatchConst {
  /** The item that stands for energy, and how much of it the player can hold. */
  static get TICKET_ITEM_ID(): number {
    return ConfigValueHelper.getInteger(203701);
  }
  static get TICKET_ITEM_MAX(): number {
    return ConfigValueHelper.getInteger(203703);
  }
  static get BUY_ENERGY_MALL_ID(): number {
    return MallCfgObj.ins.getAllData(ENERGY_SHOP).at(0)?.id ?? 0;
  }

  static get REFRESH_ITEM_ID(): number {
    return ConfigValueHelper.getArray(REFRESH_PRICE)[0];
  }
  static get REFRESH_ITEM_COUNT(): number {
    return ConfigValueHelper.getArray(REFRESH_PRICE)[1];
  }
  static get REFRESH_MAX_TIME(): number {
    return ConfigValueHelper.getInteger(203710);
  }

  static get CAN_CHALLENGE_TOP(): number[] {
    return ConfigValueHelper.getArray(203711);
  }
  static get QUICK_CHALLENGE_MULTI_TIMES(): number {
    return ConfigValueHelper.getInteger(203712);
  }
  /** The coin of the mode's shop. */
  static get MALL_COST_ITEM_ID(): number {
    return ConfigValueHelper.getInteger(203713);
  }
}
