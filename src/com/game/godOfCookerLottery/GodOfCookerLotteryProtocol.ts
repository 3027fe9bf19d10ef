/*
 * Sends the two requests of the floor draw: one moves on to the next floor, the other turns a
 * card.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_GoodLuckNextFloor, CM_GoodLuckReq } from 'com/zkProtocol/goodluck';
import { single } from 'engine';
import { GodOfCookerLotteryModel } from './model/GodOfCookerLotteryModel';

export class GodOfCookerLotteryProtocol extends BaseProtocol {
  static get ins() {
    return single(GodOfCookerLotteryProtocol);
  }

  cm_EnterNextFloor(activityId: number) {
    // The last turn belongs to the floor being left. If it were kept, `udpateCurrLayerInfo` would
    // show it again when the next floor arrives.
    GodOfCookerLotteryModel.ins.selectMsg = null;
    this.request(CM_GoodLuckNextFloor, { activityId });
  }
  /** Turns the card at a position. */
  cm_ReqTreasure(activityId: number, index: number) {
    this.request(CM_GoodLuckReq, { activityId, index });
  }
}
