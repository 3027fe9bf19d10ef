/*
 * Turns two server messages into client action: sale data goes into the model, which then notifies
 * listeners, while a ranking goes straight to its panel without passing through the model.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { UIManager } from 'com/f1/ui/UIManager';
import type { SM_FlashSaleInfo, SM_FlashSaleRank } from 'com/zkProtocol/flashsale';
import { FlashSaleModel } from './model/FlashSaleModel';

export class SM_FlashSaleInfoHandler extends BaseHandler<SM_FlashSaleInfo> {
  override action() {
    FlashSaleModel.ins.updateFlashSaleInfo(this.message);
  }
}

export class SM_FlashSaleRankHandler extends BaseHandler<SM_FlashSaleRank> {
  override action() {
    UIManager.ins.openModuleByName('sub.flashSale.view.FlashSaleRankPanel', '', this.message);
  }
}
