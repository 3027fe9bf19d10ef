import type { FISHEQUIPMENTLEVELRESOURCE } from 'ResourceSystem/csv';
import { indexRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

const keyOf = (type: number, level: number) => 1000 * type + level;

/** The levels of line, hook and sinker. */
export class FishequipmentLevelResourceCfgObj {
  static get ins() {
    return single(FishequipmentLevelResourceCfgObj);
  }

  private readonly levels = indexRows(this.map, (row) => keyOf(row.type, row.level));

  get map() {
    return CfgManager.getConfigMap('FISHEQUIPMENTLEVELRESOURCE');
  }

  getCfg(type: number, level: number): FISHEQUIPMENTLEVELRESOURCE | undefined {
    return this.levels.get(keyOf(type, level));
  }
}
