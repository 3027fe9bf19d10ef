/*
 * Works out the two dots of the floor draw and writes them to `ReddotControl` as 0 or 1. The model
 * asks for the card dot when its record or the bag changes. The gift dot follows the activity
 * updates, which are heard from the moment this object is created.
 */
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { single } from 'engine';
import { GodOfCookerLotteryModel, PairsActivity } from './GodOfCookerLotteryModel';

export class GodOfCookerLotteryRedMgr {
  static get ins() {
    return single(GodOfCookerLotteryRedMgr);
  }

  /** Until the player has looked, the cards light the dot even without a ticket. */
  redFlag = true;

  constructor() {
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.updateGiftRed);
  }

  setRedFlag() {
    this.redFlag = false;
    // Without this the dot would stay lit until the next change of the record or the bag.
    this.updateInfoRed();
  }
  updateInfoRed() {
    ReddotControl.ins.SetValue(ReddotConst.GodOfCookerLottery_Task, this.getInfoRed());
  }
  updateGiftRed() {
    ReddotControl.ins.SetValue(ReddotConst.GodOfCookerLottery_Gifg, this.getGiftRed());
  }

  getInfoRed(): number {
    const model = GodOfCookerLotteryModel.ins;
    // A closed activity or the last floor shows no dot, whatever the tickets or `redFlag` say.
    if (!ActivityModel.ins.checkActIdOpen(PairsActivity.CARDS) || model.isMaxFloor(model.resourceId)) return 0;
    return Number(model.isEnoughQuanCurrLayer() || this.redFlag);
  }
  getGiftRed(): number {
    return Number(ActivityModel.ins.getActGiftPackageRed(PairsActivity.GIFTS));
  }
}
