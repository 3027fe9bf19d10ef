/*
 * Recomputes two red dots, for upgrading and for speeding up, whenever the box info or the bag
 * changes. NewBoxModel decides each condition, and `show` writes the result.
 */
import { BagModel } from 'com/game/bag/model/BagModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { single } from 'engine';
import { NewBoxModel } from './NewBoxModel';

/** The red dots of the box's level. */
export class NewBoxRed {
  static get ins() {
    return single(NewBoxRed);
  }

  constructor() {
    NewBoxModel.ins.on('UPDATE_MAIN_MOX_INFO', this, this.updateRed);
    BagModel.ins.on('BAG_UPDATE', this, this.updateRed);
  }

  updateRed() {
    // Bag changes can come before the server has described the box; the dots are then left as they
    // are.
    if (!NewBoxModel.ins.mainMsg) return;
    this.updateCanUpgrade();
    this.updateCanSpeed();
  }
  updateCanUpgrade() {
    show(ReddotConst.NewBox_Lv_Upgrade_, NewBoxModel.ins.isCanUpgrade());
  }
  updateCanSpeed() {
    show(ReddotConst.NewBox_Lv_Speed, NewBoxModel.ins.isCanSpeed());
  }
}

/** At the highest level there is nothing left to do. */
function show(path: string, isOn: boolean) {
  const { curLevel, maxLevel } = NewBoxModel.ins;
  // With a highest level of 20, a box at level 20 shows no dot even if `isOn` is true.
  ReddotControl.ins.SetValue(path, isOn && curLevel < maxLevel);
}
