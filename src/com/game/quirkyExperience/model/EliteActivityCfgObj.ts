/*
 * Looks an evil monster's row up by its id in the config map, and gives undefined when the id has
 * no row.
 */
import type { ELITEACTIVITYRESOURCE } from 'ResourceSystem/csv';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The evil monsters. */
export class EliteActivityCfgObj {
  static get ins() {
    return single(EliteActivityCfgObj);
  }

  GetInfoById(id: number): ELITEACTIVITYRESOURCE | undefined {
    return CfgManager.getConfigMap('ELITEACTIVITYRESOURCE')[id];
  }
}
