/*
 * Opens and closes the growth fund screen, and joins the step table with the purchase state to
 * list what can be claimed.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { GrowUpGiftCfgObj } from 'com/game/growUpGift/model/GrowUpGiftCfgObj';
import { GrowUpGiftModel } from 'com/game/growUpGift/model/GrowUpGiftModel';
import { single } from 'engine';

const SCREEN = 'sub.growGift.view.GrowGiftPanel';

export class GrowUpGiftControl {
  static get ins() {
    return single(GrowUpGiftControl);
  }

  open(fund: number) {
    UIManager.ins.openModuleByName(SCREEN, '', fund);
  }
  close() {
    UIManager.ins.closeModuleByName(SCREEN);
  }
  /** The steps that can be claimed now. */
  GetAllReceiveId(fund: number): number[] {
    // The purchase flag goes along because it opens the paid line; without it only the free line
    // is marked open.
    const model = GrowUpGiftModel.ins;
    return model
      .claimableSteps(GrowUpGiftCfgObj.ins.getGiftLsByType(fund), model.isVipByType(fund))
      .map(({ id }) => id);
  }
}
