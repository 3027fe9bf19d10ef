import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { Params } from 'app';
import { UIManager } from 'com/f1/ui/UIManager';
import { AllianceControl } from 'com/game/alliance/control/AllianceControl';
import { MallProtocol } from 'com/game/mall/protocol/MallProtocol';
import { EventDispatcher, type Handler, single } from 'engine';

export const MALL_PANEL = 'sub.mall.view.MallMainPanel';
const BUY_PANEL = 'sub.mall.view.MallBuyTipsPanel';
/** What the reviewers of an overseas store see. */
const REVIEW_PANEL = 'sub.mall.view.MallTishenPanel';

/** The models of all shops raise their events here. */
export class MallControl extends EventDispatcher<'on_mall_change' | 'ON_GVG_CHANGE'> {
  static get ins() {
    return single(MallControl);
  }

  readonly protocol = MallProtocol.ins;
  /** Runs when the shop closes. */
  closeCallBackHandler: Handler | null = null;

  openMallMainPanel(tab = 1, closed: Handler | null = null) {
    this.closeCallBackHandler = closed;
    if (Params.isAuditing && Params.isHwPlat) UIManager.ins.openModuleByName(REVIEW_PANEL);
    else UIManager.ins.upModuleDataOrOpen(MALL_PANEL, 'selectShop', [tab], '', tab);
  }
  /** The last two arguments are the dialog's own affair. */
  openMallBuyTipsPanel(goods: MALLRESOURCE, modelId: number, count: number, option = 0, flag = true) {
    UIManager.ins.openModuleByName(BUY_PANEL, 'setData', goods, modelId, count, option, flag);
  }
  mallBuy(id: number, num = 1, activityId = 0) {
    this.protocol.mallBuy(id, num, activityId);
  }
  /** Prices and buttons follow the purse and the counts. */
  updateList() {
    UIManager.ins.upModuleData(MALL_PANEL, 'refresh');
    UIManager.ins.upModuleData(BUY_PANEL, 'refresh');
    AllianceControl.ins.updateAllianceMainPanel();
  }
}
