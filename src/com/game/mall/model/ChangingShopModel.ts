import type { long } from 'com/common/connect/utils/long';
import { MallControl } from 'com/game/mall/control/MallControl';
import { ShopModel } from './ShopModel';

interface Selection {
  /** Times bought, by shop row. */
  refreshGoods: ReadonlyMap<number, number>;
  nextRefreshTime: long;
}

/** A shop whose goods the server chooses anew from time to time. */
export abstract class ChangingShopModel extends ShopModel {
  msg: Selection | null = null;
  goodInfo: Selection['refreshGoods'] = new Map();

  setBuyInfo(selection: Selection) {
    this.msg = selection;
    this.goodInfo = selection.refreshGoods;
    MallControl.ins.event('on_mall_change');
  }
  getBuyTimes(id: number): number {
    return this.goodInfo.get(id) ?? 0;
  }
}
