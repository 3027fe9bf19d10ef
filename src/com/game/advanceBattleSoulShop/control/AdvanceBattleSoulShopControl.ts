import { ChangingShopControl } from 'com/game/mall/control/ChangingShopControl';
import { single } from 'engine';

export class AdvanceBattleSoulShopControl extends ChangingShopControl {
  static get ins() {
    return single(AdvanceBattleSoulShopControl);
  }

  /** Its screen follows the shops' event and needs no call. */
  updateList() {}
}
