import { pending, single } from 'engine';
import type { MALLRESOURCE } from 'ResourceSystem/csv';

export class MallControl {
  static get ins() {
    return single(MallControl);
  }

  openMallMainPanel(_shop = 1): void {
    return pending('MallControl.openMallMainPanel');
  }
  openMallBuyTipsPanel(_goods: MALLRESOURCE, _modelId: number, _count: number): void {
    return pending('MallControl.openMallBuyTipsPanel');
  }
  /** Prices and buttons follow the purse. */
  updateList(): void {
    return pending('MallControl.updateList');
  }
}
