import type { FISHWARORDERRESOURCE, FISHWARUNLOCKRESOURCE } from 'ResourceSystem/csv';
import { rowsOfRun } from 'ResourceSystem/data/rowsOfRun';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The tiers and the tracks of the fishing pass. */
export class FishionChampionshipsCfg {
  static get ins() {
    return single(FishionChampionshipsCfg);
  }

  getFishWarOrderResArr(resourceId: number): FISHWARORDERRESOURCE[] {
    return rowsOfRun(CfgManager.getConfigMap('FISHWARORDERRESOURCE'), resourceId);
  }
  getFishWarunlockResArr(resourceId: number): FISHWARUNLOCKRESOURCE[] {
    return rowsOfRun(CfgManager.getConfigMap('FISHWARUNLOCKRESOURCE'), resourceId);
  }
}
