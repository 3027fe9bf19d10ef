import { ChangingShopModel } from 'com/game/mall/model/ChangingShopModel';
import { single } from 'engine';

/** The shop of the tug of war. */
export class AdvanceBattleSoulShopModel extends ChangingShopModel {
  static get ins() {
    return single(AdvanceBattleSoulShopModel);
  }
}
