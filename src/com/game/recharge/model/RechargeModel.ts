import type { RECHARGERESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';
import { ConchSDK, Params } from 'app';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { Lan } from 'com/lan/Lan';
import type { SM_PlayerRechargeInfo } from 'com/zkProtocol/plume';
import { Browser, EventDispatcher, single } from 'engine';
import { amountAt } from './amounts';
import { RechargeCfgObj } from './RechargeCfgObj';

/** By the store's product id. */
type StorePrices = Record<string, { currency: string; price: string | number } | undefined>;

const PRICE_TEXT = 13707;
/** The Tencent platform that is shown a product's first price. */
const FIRST_PRICE_PLATFORM = 1;

/** The purchases that the server has confirmed. Its event also comes at every login: it announces no purchase. */
export class RechargeModel extends EventDispatcher<'RECHARGE_SUCCESS'> {
  static get ins() {
    return single(RechargeModel);
  }

  /** The currency of the store's prices. */
  static priceLan = 'USD';

  /** "4.50" becomes "4.5", and "4.00" becomes "4". */
  static removeZero(decimal: string): string {
    return decimal.includes('.') ? decimal.replace(/\.?0*$/, '') : decimal;
  }

  accRechargeMoney = 0;
  localMoneyObj: StorePrices = {};
  private _rechargeId2Times = new Map<number, number>();
  private info: SM_PlayerRechargeInfo | null = null;

  get rechargeInfo(): SM_PlayerRechargeInfo | null {
    return this.info;
  }
  /** Counts that the message does not name stay. */
  set rechargeInfo(info: SM_PlayerRechargeInfo) {
    this.info = info;
    for (const [id, times] of info.dailyRechargeCount) this._rechargeId2Times.set(id, times);
    this.accRechargeMoney = info.accRechargeMoney;
    this.event('RECHARGE_SUCCESS');
  }
  /** Replaces all counts. */
  setData(dailyCounts: ReadonlyMap<number, number>, _isOpenOneTime?: boolean, _superCounts?: unknown) {
    this._rechargeId2Times = new Map(dailyCounts);
    MainTopControl.ins.setRechargeRedTip();
    this.event('RECHARGE_SUCCESS');
  }

  getRechargeTimes(id: number): number {
    return this._rechargeId2Times.get(id) ?? 0;
  }
  /** How often a product can still be bought; an unknown one is sold out. */
  getBuysLeft(id: number): number {
    return Math.max(0, (RechargeCfgObj.ins.getRechargeById(id)?.purchase ?? 0) - this.getRechargeTimes(id));
  }

  getShowPrice(product: RECHARGERESOURCE): string {
    if (Params.isHwPlat) return product.chargeDisplay;
    const entry = Params.tencent_platform === FIRST_PRICE_PLATFORM ? 0 : 1;
    return Lan.getLan(PRICE_TEXT, [amountAt(product.currency, entry)]);
  }
  getShowPriceById(id: number | null | undefined): string {
    const product = id ? RechargeCfgObj.ins.getRechargeById(id) : undefined;
    return product ? this.getShowPrice(product) : '';
  }
  getPriceLan(): string {
    return RechargeModel.priceLan;
  }

  /** Asks the phone's store for its prices. */
  GetSkuDetail() {
    if (!Params.isHwPlat || !Browser.native) return;
    const storeIds = rowsOf(RechargeCfgObj.ins.getAllRecharge()).map((product) => product.androidProductId);
    ConchSDK.getProductDetail(storeIds.filter(Boolean), (command, prices) =>
      this.getLocalMoneyHandler(command, prices),
    );
  }
  getLocalMoneyHandler(_command: string, prices: StorePrices | null | undefined) {
    if (!prices || !Params.isHwPlat) return;
    this.localMoneyObj = prices;
    for (const product of rowsOf(RechargeCfgObj.ins.getAllRecharge())) {
      const local = prices[product.androidProductId];
      if (!local) continue;
      RechargeModel.priceLan = local.currency;
      product.chargeDisplay = RechargeModel.removeZero(String(local.price));
    }
  }
}
