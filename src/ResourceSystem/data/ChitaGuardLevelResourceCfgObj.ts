/*
 * Serves mount levels from CHITAGUARDLEVELRESOURCE, one by an index built with the object, or all
 * of a type by a scan of the table.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { CHITAGUARDLEVELRESOURCE } from '../csv';
import { filterRows, indexRows } from './rows';

/** The levels of mounts. */
export class ChitaGuardLevelResourceCfgObj {
  static get ins() {
    return single(ChitaGuardLevelResourceCfgObj);
  }

  /**
   * The underscore keeps pairs apart: type 1 level 12 is "1_12", type 11 level 2 is "11_2". getCfg
   * must build the same key.
   */
  private readonly levels = indexRows(this.map, (row) => `${row.type}_${row.level}`);

  get map() {
    return CfgManager.getConfigMap('CHITAGUARDLEVELRESOURCE');
  }

  getCfg(type: number, level: number): CHITAGUARDLEVELRESOURCE | undefined {
    return this.levels.get(`${type}_${level}`);
  }
  getCfgs(type: number): CHITAGUARDLEVELRESOURCE[] {
    return filterRows(this.map, (row) => row.type === type);
  }
}
