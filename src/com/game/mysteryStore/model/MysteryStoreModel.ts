import { ChangingShopModel } from 'com/game/mall/model/ChangingShopModel';
import { type BuyCondition, levels, unmetText } from 'com/game/mall/model/conditions';
import { single } from 'engine';

export class MysteryStoreModel extends ChangingShopModel {
  static get ins() {
    return single(MysteryStoreModel);
  }

  /** Names the first level that the player lacks, or gives "". */
  getConditionsStr(conditions: readonly BuyCondition[] | null | undefined): string {
    return unmetText(conditions, levels);
  }
}
