/*
 * Reads mount rows and level rows from the config tables, fetching the table at each call instead
 * of holding it.
 */
import type { MOUNTBASERESOURCE, MOUNTUPDATERESOURCE } from 'ResourceSystem/csv';
import { filterRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

export class MountCfgObj {
  static get ins() {
    return single(MountCfgObj);
  }

  /** Those that are shown. */
  getMountCfgArr(): MOUNTBASERESOURCE[] {
    return filterRows(CfgManager.getConfigMap('MOUNTBASERESOURCE'), ({ isShow }) => isShow !== 0);
  }
  getMountCfgById(id: number): MOUNTBASERESOURCE | undefined {
    // An unknown id is logged and comes back as undefined, so callers have to test the result.
    const row = CfgManager.getConfigMap('MOUNTBASERESOURCE')[id];
    if (!row) console.warn('MOUNTBASERESOURCE CANNOT FIND ID =', id);
    return row;
  }
  /** The key is 1000 × mount + level. */
  getMountUpdateCfgById(key: number): MOUNTUPDATERESOURCE | undefined {
    // Level 12 of mount 3 has the key 3 × 1000 + 12 = 3012.
    const row = CfgManager.getConfigMap('MOUNTUPDATERESOURCE')[key];
    if (!row) console.warn('MOUNTUPDATERESOURCE CANNOT FIND ID =', key);
    return row;
  }
}
