import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { MallControl } from 'com/game/mall/control/MallControl';
import { CoinMallCfgObj } from 'com/game/mall/model/CoinMallCfgObj';
import { MallModel } from 'com/game/mall/model/MallModel';
import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { RechargeControl } from 'com/game/recharge/control/RechargeControl';
import { RechargeCfgObj } from 'com/game/recharge/model/RechargeCfgObj';
import { RechargeModel } from 'com/game/recharge/model/RechargeModel';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { type Button, type Page, type Row, type Screen, say } from '../kit';

type Watching = Pick<Screen, 'watch'>;

export interface ShopOptions {
  /** The activity that sells the goods. */
  activityId?: number;
  /** Where the shop has counts of its own. */
  bought?(goods: MALLRESOURCE): number;
  /** In the place of buying one at once. Goods for money always take the purchase road. */
  buy?(goods: MALLRESOURCE): unknown;
}

/** Goods with their price, the buys that are left, and what the player still lacks to buy them. */
export function shop(screen: Watching, goods: readonly MALLRESOURCE[], options: ShopOptions = {}) {
  screen.watch(MallControl.ins, 'on_mall_change', 'ON_GVG_CHANGE');
  screen.watch(RechargeModel.ins, 'RECHARGE_SUCCESS');
  return {
    rows: goods.map((each) => card(each, options)),
    empty: say('暂无商品', 'Nothing is on sale'),
  } satisfies Page;
}

/** Shows the price of a product and pays it, until it is sold out. */
export function payButton({ watch }: Watching, productId: number, enabled = true): Button {
  return priceButton(productId, watch(RechargeModel.ins, 'RECHARGE_SUCCESS').getBuysLeft(productId), enabled);
}

/** Infinite for goods without a limit. */
export function buysLeft(goods: MALLRESOURCE, bought?: number): number {
  const { id, rechargeId, buyLimit } = goods;
  if (rechargeId && bought === undefined) return RechargeModel.ins.getBuysLeft(rechargeId);
  return buyLimit > 0 ? Math.max(0, buyLimit - (bought ?? MallModel.ins.getBuyTimes(id))) : Number.POSITIVE_INFINITY;
}

/** What one purchase brings. */
export function contentsOf({ coinMallId, rewardId }: MALLRESOURCE): (readonly [itemId: number, count: number])[] {
  const ofLevel = coinMallId > 0 && CoinMallCfgObj.ins.getGoodsInfo(coinMallId, NewBoxModel.ins.curLevel);
  const rewards = ofLevel ? [ofLevel] : TableWordIndex.ins.getRewardDefsByRewardId(rewardId);
  return rewards.map(({ modelId, num }) => [modelId, num]);
}

function card(goods: MALLRESOURCE, options: ShopOptions): Row {
  const left = buysLeft(goods, options.bought?.(goods));
  const unmet = MallModel.ins.getConditionsStr(goods.conditions) || MallModel.ins.getMallBuyCond(goods);
  const contents = contentsOf(goods);
  return {
    name: goods.name,
    ...(contents.length === 1 ? { item: contents[0] } : { rewards: contents }),
    note: Number.isFinite(left) ? say(`剩余${left}次`, `${left} left`) : undefined,
    lines: [unmet && { text: HtmlTextUtil.withoutTags(unmet), tone: 'bad' }],
    costs: goods.consumeDef,
    dim: left === 0,
    button: goods.rechargeId ? priceButton(goods.rechargeId, left, !unmet) : buyButton(goods, left, !unmet, options),
  };
}

function buyButton(goods: MALLRESOURCE, left: number, enabled: boolean, { activityId, buy }: ShopOptions): Button {
  const isFree = goods.consumeDef.length === 0;
  if (left === 0) return soldOut(isFree);
  return {
    label: isFree ? say('免费', 'Free') : say('购买', 'Buy'),
    enabled,
    dot: isFree && enabled,
    tap: () => (buy ? buy(goods) : MallControl.ins.mallBuy(goods.id, 1, activityId)),
  };
}

function priceButton(productId: number, left: number, enabled: boolean): Button {
  if (left === 0) return soldOut();
  return {
    label: RechargeModel.ins.getShowPriceById(productId),
    enabled,
    tap: () => RechargeControl.ins.pay(RechargeCfgObj.ins.getRechargeById(productId), `product${productId}`),
  };
}

/** Stands where nothing is left to buy. */
export function soldOut(wasFree = false): Button {
  return { label: wasFree ? say('已领取', 'Claimed') : say('已售罄', 'Sold out'), enabled: false, tap() {} };
}
