/*
 * Finds the unlock row of a line within a run, from groups built once with the instance.
 */
import type { FIVEDAYBPUNLOCKRESOURCE } from 'ResourceSystem/csv';
import { groupRows, rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** How the lines of the dig pass are unlocked. */
export class FiveDayBPUnlockResourceCfgObj {
  static get ins() {
    return single(FiveDayBPUnlockResourceCfgObj);
  }

  /**
   * Sorted before grouping, because getCfgByIndex takes a line as a position in stage order, not
   * as a stage.
   */
  private readonly byRun = groupRows(
    sortRows(rowsOf(CfgManager.getConfigMap('FIVEDAYBPUNLOCKRESOURCE')), (row) => row.stage),
    (row) => row.activityId,
  );

  getCfgByIndex(resourceId: number, line: number): FIVEDAYBPUNLOCKRESOURCE | undefined {
    return this.byRun.get(resourceId)?.[line];
  }
}
