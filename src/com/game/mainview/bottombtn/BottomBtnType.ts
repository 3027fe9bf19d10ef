import { rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The order of the small buttons at the lower right. */
export class BottomBtnType {
  static get ins() {
    return single(BottomBtnType);
  }

  private orders: Map<string, number> | null = null;

  getOrder(key: string): number {
    const rows = () => rowsOf(CfgManager.getConfigMap('BUTTONORDERRESOURCE'));
    this.orders ??= new Map(rows().map(({ name, order }) => [name, order]));
    const order = this.orders.get(key);
    if (!order) console.error(`没有找到右下角按钮排序索引 key=${key}`);
    return order ?? 0;
  }
}
