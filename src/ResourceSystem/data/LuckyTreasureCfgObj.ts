/*
 * Collects the prizes of one lucky treasure by scanning the table on each call. The resourceId
 * passed in is compared with the activityId of the rows.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { LUCKYTREASURERESOURCE } from '../csv';
import { filterRows } from './rows';

/** The prizes of lucky treasures. */
export class LuckyTreasureCfgObj {
  static get ins() {
    return single(LuckyTreasureCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('LUCKYTREASURERESOURCE');
  }

  GetCfgsByActivityUniqueId(resourceId: number): LUCKYTREASURERESOURCE[] {
    return filterRows(this.map, (row) => row.activityId === resourceId);
  }
}
