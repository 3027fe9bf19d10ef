import type { Definition } from 'com/utils/TableWordIndex';
import type { SourceRow, SourceTables } from './tables';

/** How often something can be bought. */
interface Limit {
  limit?: number;
  /** The count starts anew at 05:00; otherwise it stays for good. */
  isDaily?: boolean;
}

/** Something that money buys, once unless it has a limit. The hook `sells` says what it brings besides diamonds. */
export interface Product extends Limit {
  name: string;
  /** A whole number from 1. */
  money: number;
  diamonds?: number;
  more?: SourceRow<'RECHARGERESOURCE'>;
}

/** Goods of a shop, with any further column of their row. Without a price and without money they are free. */
export interface Article extends Limit, SourceRow<'MALLRESOURCE'> {
  name: string;
  rewards: readonly Definition[];
  price?: readonly Definition[];
  /** Sells them as a product with their own id. */
  money?: number;
}

/** In `limitType` of goods and in `purchaseSwitch` of products. */
export const DAILY = 1;

/** Every edition sells the same. */
export function productTables(products: Record<number, Product>): SourceTables {
  const rows = Object.entries(products).map(([id, { name, money, limit = 1, isDaily, diamonds = 0, more }]) => ({
    id: Number(id),
    productName: name,
    qqProductName: name,
    appleProductId: `apple.${id}`,
    androidProductId: `android.${id}`,
    qqProductId: `qq.${id}`,
    currency: twice(money),
    usdCurrency: twice(money),
    chargeDisplay: `$${money}`,
    diamonds: twice(diamonds),
    purchase: limit,
    purchaseSwitch: isDaily ? DAILY : 0,
    ...more,
  }));
  return { RECHARGERESOURCE: rows, RECHARGETWRESOURCE: rows, RECHARGEGBRESOURCE: rows, RECHARGEVNRESOURCE: rows };
}

/** Goods stand in the order of their ids, which their rewards and products share. */
export function articleTables(goods: Record<number, Article>): SourceTables {
  const articles = Object.entries(goods).map(([id, article]) => ({ ...article, id: Number(id) }));
  const paid = articles.flatMap(({ id, name, money, limit, isDaily }) =>
    money ? [[id, { name, money, limit, isDaily }]] : [],
  );
  return {
    MALLRESOURCE: articles.map(({ rewards, price = [], money, limit = money ? 1 : 0, isDaily, ...row }, index) => ({
      index,
      rewardId: row.id,
      consumeDef: price,
      rechargeId: money ? row.id : 0,
      buyLimit: limit,
      limitType: isDaily ? DAILY : 0,
      ...row,
    })),
    REWARDRESOURCE: articles.map(({ id, rewards }) => ({ id, rewardDefs: rewards })),
    ...productTables(Object.fromEntries(paid)),
  };
}

/** An amount for each of the two platforms. */
function twice(amount: number): string {
  return `1:${amount}|2:${amount}`;
}
