import type { EQUIPMENTENHANCERESOURCE } from 'ResourceSystem/csv';
import { indexRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

const enhancement = 1;

/** What the levels of the slots give, and what the step to the next one costs. A piece names its set of levels. */
export class EquipmentEnhanceResourceCfgObj {
  static get ins() {
    return single(EquipmentEnhanceResourceCfgObj);
  }

  private readonly levels = indexRows(CfgManager.getConfigMap('EQUIPMENTENHANCERESOURCE'), (row) =>
    keyOf(row.type === enhancement, row.attrType, row.level),
  );

  getDataByTypeAndLevel(attrType: number, level: number): EQUIPMENTENHANCERESOURCE | undefined {
    return this.levels.get(keyOf(true, attrType, level));
  }
  getDataByTypeAndLevel_ExtraAddLevel(attrType: number, level: number): EQUIPMENTENHANCERESOURCE | undefined {
    return this.levels.get(keyOf(false, attrType, level));
  }
}

function keyOf(isEnhancement: boolean, attrType: number, level: number): string {
  return `${isEnhancement}_${attrType}_${level}`;
}
