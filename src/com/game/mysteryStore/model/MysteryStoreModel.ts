/*
 * Specialises the shared changing-shop model in how it words conditions: the work is left to
 * unmetText, with `levels` passed as the kind of condition to look at.
 */
import { ChangingShopModel } from 'com/game/mall/model/ChangingShopModel';
import { levels, unmetText } from 'com/game/mall/model/conditions';
import type { Definition } from 'com/utils/TableWordIndex';
import { single } from 'engine';

export class MysteryStoreModel extends ChangingShopModel {
  static get ins() {
    return single(MysteryStoreModel);
  }

  /** Names the first level that the player lacks, or gives "". */
  getConditionsStr(conditions: readonly Definition[] | null | undefined): string {
    return unmetText(conditions, levels);
  }
}
