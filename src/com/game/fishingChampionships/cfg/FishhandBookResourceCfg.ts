import type { FISHHANDBOOKRESOURCE } from 'ResourceSystem/csv';
import { sortRows } from 'ResourceSystem/data/rows';
import { rowsOfRun } from 'ResourceSystem/data/rowsOfRun';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Rewards for the stars of all kinds caught. */
export class FishhandBookResourceCfg {
  static get ins() {
    return single(FishhandBookResourceCfg);
  }

  get map() {
    return CfgManager.getConfigMap('FISHHANDBOOKRESOURCE');
  }

  getCfgs(resourceId: number): FISHHANDBOOKRESOURCE[] {
    return sortRows(rowsOfRun(this.map, resourceId), (row) => row.star);
  }
}
