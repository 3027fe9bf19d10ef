/*
 * Passes the three server messages of the floor draw to `GodOfCookerLotteryModel`: the whole
 * record, the answer to a turn and the new state of a floor. The answer only stores the turn, and
 * the floor update then shows and settles it, so the answer has to be handled first.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_GoodLuckInfo, SM_GoodLuckRes, SM_GoodLuckUpdate } from 'com/zkProtocol/goodluck';
import { GodOfCookerLotteryModel } from './model/GodOfCookerLotteryModel';

export class SM_GoodLuckInfoHandler extends BaseHandler<SM_GoodLuckInfo> {
  static doAction(info: SM_GoodLuckInfo) {
    GodOfCookerLotteryModel.ins.setGoodLuckTreasureInfo(info);
  }

  override action() {
    SM_GoodLuckInfoHandler.doAction(this.message);
  }
}

export class SM_GoodLuckResHandler extends BaseHandler<SM_GoodLuckRes> {
  override action() {
    GodOfCookerLotteryModel.ins.updateCard(this.message);
  }
}

export class SM_GoodLuckUpdateHandler extends BaseHandler<SM_GoodLuckUpdate> {
  override action() {
    GodOfCookerLotteryModel.ins.udpateCurrLayerInfo(this.message);
  }
}
