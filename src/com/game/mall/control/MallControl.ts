import { Params } from 'app';
import { UIManager } from 'com/f1/ui/UIManager';
import { type Handler, pending, single } from 'engine';
import type { MALLRESOURCE } from 'ResourceSystem/csv';

export class MallControl {
  static get ins() {
    return single(MallControl);
  }

  /** Runs when the shop closes. */
  closeCallBackHandler: Handler | null = null;

  openMallMainPanel(tab = 1, closed: Handler | null = null) {
    this.closeCallBackHandler = closed;
    if (Params.isAuditing && Params.isHwPlat) UIManager.ins.openModuleByName('sub.mall.view.MallTishenPanel');
    else UIManager.ins.upModuleDataOrOpen('sub.mall.view.MallMainPanel', 'selectShop', [tab], '', tab);
  }
  openMallBuyTipsPanel(_goods: MALLRESOURCE, _modelId: number, _count: number): void {
    return pending('MallControl.openMallBuyTipsPanel');
  }
  /** Prices and buttons follow the purse. */
  updateList(): void {
    return pending('MallControl.updateList');
  }
}
