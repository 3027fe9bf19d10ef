/*
 * Shows the board's red dot as long as likes are left; the model must hold its new likes before
 * the update.
 */
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { single } from 'engine';
import { BestRankModel } from './BestRankModel';

export class BestRankRed {
  static get ins() {
    return single(BestRankRed);
  }

  updateRed() {
    ReddotControl.ins.SetValue(ReddotConst.BEST_RANK, BestRankModel.ins.canClick() ? 1 : 0);
  }
}
