/*
 * Keeps two red dots and the menu button of the egg event in step with activities, bag and draws.
 * The listeners are added in the constructor, so nothing follows those events until `ins` is first
 * read. Updates of either dot lead on to a delayed check of the button, which `ShakeEggModel` also
 * asks for after a draw.
 */
import type { LOTTERYRESOURCE } from 'ResourceSystem/csv';
import { ActivityChallengeCfgObj } from 'ResourceSystem/data/ActivityChallengeCfgObj';
import { LotteryCfgObj } from 'ResourceSystem/data/LotteryCfgObj';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { BagModel } from 'com/game/bag/model/BagModel';
import { KelderChallengeControl } from 'com/game/kelderChallenge/KelderChallengeControl';
import { LotteryModel } from 'com/game/lottery/model/LotteryModel';
import { hasTicketsFor } from 'com/game/lottery/model/tickets';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { single, timer } from 'engine';
import { EGG_DRAW_FUNCTION, EggActivity, eggsLeft } from './eggs';

const BUTTON = 31257;

/** The red dots of the egg event, and whether its button shows. */
export class ShakeEggRedMgr {
  static get ins() {
    return single(ShakeEggRedMgr);
  }

  /** Until the screens clear it, eggs light the dot even without a ticket. */
  eggFlag = true;

  constructor() {
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.updateGiftRed);
    BagModel.ins.on('BAG_UPDATE', this, this.updateRed);
    LotteryModel.ins.on('RESP_LOTTERY_DRAW', this, this.updateRed);
  }

  get eggCfg(): LOTTERYRESOURCE | undefined {
    return LotteryCfgObj.ins.GetCfgByActivityId(EggActivity.DRAW);
  }

  updateRed(draw?: { functionId: number } | null) {
    // Shared by bag updates and draws: a draw for another function is dropped, while a call
    // without an argument goes through.
    if (draw && draw.functionId !== EGG_DRAW_FUNCTION) return;
    if (!ActivityModel.ins.checkActIdOpen(EggActivity.EVENT)) return;
    // With no eggs left the dot is off, whatever the flag and the tickets say.
    ReddotControl.ins.SetValue(ReddotConst.SHAKE_EGG, eggsLeft() > 0 && (this.eggFlag || this.isHasEggCost()));
    this.updateIsShow();
  }
  updateGiftRed(activityId: number) {
    if (activityId !== EggActivity.GIFTS) return;
    ReddotControl.ins.SetValue(ReddotConst.SHAKE_EGG_GIFG, this.getGiftRed());
    this.updateIsShow();
  }
  isHasEggCost(): boolean {
    return hasTicketsFor(EggActivity.DRAW);
  }
  getGiftRed(): number {
    return Number(ActivityModel.ins.getActGiftPackageRed(EggActivity.GIFTS));
  }

  /** A burst of updates has the button checked once. */
  updateIsShow() {
    timer.once(1, this, this.updateButton);
  }

  private updateButton() {
    // The state is true only on the last day and with nothing left to do. On other days
    // `isAnythingLeft` is not even asked.
    GameMenuType.ins.setBtnShowState(BUTTON, ActivityModel.ins.isLastDay(EggActivity.EVENT) && !isAnythingLeft());
  }
}

function isAnythingLeft(): boolean {
  const beaten = KelderChallengeControl.ins.model.getData(EggActivity.BOSSES);
  const bosses = ActivityChallengeCfgObj.ins.GetChallengeCfg(EggActivity.BOSSES);
  // One open item is enough: with 2 of 3 bosses beaten the answer is true, even if the eggs and
  // gifts are used up.
  return beaten.length < bosses.length || eggsLeft() > 0 || GameMenuType.ins.checkIsHasBuyTimes(EggActivity.GIFTS);
}
