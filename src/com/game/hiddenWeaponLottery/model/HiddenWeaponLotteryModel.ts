/*
 * Decides whether the hidden weapon draw shows a red dot, and holds some flags for the screens.
 * The amounts are not kept here: a check reads them from the control, the lottery and the bag.
 */
import { LotteryCfgObj } from 'ResourceSystem/data/LotteryCfgObj';
import { BagModel } from 'com/game/bag/model/BagModel';
import { LotteryModel } from 'com/game/lottery/model/LotteryModel';
import { single } from 'engine';
import { HiddenWeaponLotteryControl } from '../control/HiddenWeaponLotteryControl';

export const HIDDEN_WEAPON_DRAW = 31288;

export class HiddenWeaponLotteryModel {
  static get ins() {
    return single(HiddenWeaponLotteryModel);
  }

  // They belong to the screens.
  canClickBool = true;
  isLotteryReward = false;
  jumpAnimate = false;

  /** The ticket; 0 while the draw has no row. */
  get lotteryItemId(): number {
    return LotteryCfgObj.ins.GetCfgByButtonId(HIDDEN_WEAPON_DRAW)?.itemId ?? 0;
  }

  /**
   * One reason is enough, and the tests stop at the first that holds. With the video noticed, 0
   * free draws and 2 tickets, the last test 2 > 0 gives true.
   */
  checkIsRed(): boolean {
    return (
      HiddenWeaponLotteryControl.ins.isNotRedToday ||
      LotteryModel.ins.getParam(HIDDEN_WEAPON_DRAW, 'LEFT_DAILY_FREE_TIMES') > 0 ||
      BagModel.ins.getItemNumByModelId(this.lotteryItemId) > 0
    );
  }
}
