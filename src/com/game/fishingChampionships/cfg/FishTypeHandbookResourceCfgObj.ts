import type { FISHTYPEHANDBOOKRESOURCE } from 'ResourceSystem/csv';
import { rowsOfRun } from 'ResourceSystem/data/rowsOfRun';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Rewards for catching so many kinds of a type. */
export class FishTypeHandbookResourceCfgObj {
  static get ins() {
    return single(FishTypeHandbookResourceCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('FISHTYPEHANDBOOKRESOURCE');
  }

  getCfg(fishType: number, resourceId: number): FISHTYPEHANDBOOKRESOURCE | undefined {
    return rowsOfRun(this.map, resourceId).find((row) => row.type === fishType);
  }
}
