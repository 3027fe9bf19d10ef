import { RECHARGERESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';
import type { TableMap } from 'ResourceSystem/row';
import { Params } from 'app';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import { amountAt } from './amounts';

/** The Tencent platform that is charged a product's second price. */
const SECOND_PRICE_PLATFORM = 2;

// biome-ignore format: a list of columns
const overseasFields = [
  'id', 'type', 'appleProductId', 'androidProductId', 'currency', 'usdCurrency', 'chargeDisplay', 'diamonds',
  'superbindingDiamonds', 'chest', 'bindingDiamonds', 'purchaseSwitch', 'purchase', 'productName', 'openDay', 'i18Id',
  'cashCoin', 'deductCashCoin',
] as const;

/** What can be bought with money in this edition. */
export class RechargeCfgObj {
  static get ins() {
    return single(RechargeCfgObj);
  }

  private readonly map = productsOfEdition();

  getAllRecharge(): TableMap<RECHARGERESOURCE> {
    return this.map;
  }
  getRechargeById(id: number): RECHARGERESOURCE | undefined {
    return this.map[id];
  }
  /** The price that is charged, which need not be the one shown. */
  getPriceNum(product: RECHARGERESOURCE | null | undefined, isTencentPick = true, index = 0): string {
    if (!product) return '0';
    return amountAt(Params.isHwPlat ? product.usdCurrency : product.currency, isTencentPick ? chargedEntry() : index);
  }
}

/** Which of a product's two amounts applies on this platform. */
export function chargedEntry(): number {
  return Params.tencent_platform === SECOND_PRICE_PLATFORM ? 1 : 0;
}

function productsOfEdition(): TableMap<RECHARGERESOURCE> {
  if (Params.gamePlat === Params.plat_zh) return CfgManager.getConfigMap('RECHARGERESOURCE');
  const table = (
    {
      [Params.plat_tw]: 'RECHARGETWRESOURCE',
      [Params.plat_global]: 'RECHARGEGBRESOURCE',
      [Params.plat_vn]: 'RECHARGEVNRESOURCE',
    } as const
  )[Params.gamePlat];
  const rows = table ? rowsOf(CfgManager.getConfigMap(table)) : [];
  return Object.fromEntries(rows.map((row) => [row.id, copyOf(row)]));
}

/** The store's local prices are written into the copy. */
function copyOf(row: RECHARGERESOURCE): RECHARGERESOURCE {
  return Object.assign(new RECHARGERESOURCE(), Object.fromEntries(overseasFields.map((name) => [name, row[name]])));
}
