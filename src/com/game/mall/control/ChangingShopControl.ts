import { UIManager } from 'com/f1/ui/UIManager';
import { MallProtocol } from 'com/game/mall/protocol/MallProtocol';
import { EventDispatcher } from 'engine';
import { MALL_PANEL } from './MallControl';

/** What the mystery shop and the shop of the tug of war do alike. */
export abstract class ChangingShopControl extends EventDispatcher {
  readonly protocol = MallProtocol.ins;

  /** Leads to the common shop. */
  openMallMainPanel(tab = 1) {
    UIManager.ins.upModuleDataOrOpen(MALL_PANEL, 'select', [tab], '', tab);
  }
  mallBuy(id: number, num = 1, activityId = 0) {
    this.protocol.mallBuy(id, num, activityId);
  }
}
