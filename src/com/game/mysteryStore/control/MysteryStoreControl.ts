/*
 * Adapts the shared changing-shop control to the mystery store: a changed list is passed as
 * "refresh" to the main panel, addressed by its module name.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { ChangingShopControl } from 'com/game/mall/control/ChangingShopControl';
import { single } from 'engine';

export class MysteryStoreControl extends ChangingShopControl {
  static get ins() {
    return single(MysteryStoreControl);
  }

  /** This shop sells without a dialog. */
  openMallBuyTipsPanel() {}
  updateList() {
    UIManager.ins.upModuleData('sub.mysteryStore.view.MysteryStoreMainPanel', 'refresh');
  }
}
