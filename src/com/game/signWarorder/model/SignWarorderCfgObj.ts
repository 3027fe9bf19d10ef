/*
 * Groups the table of the sign-in pass by run when constructed, so later lookups need no scan.
 */
import type { SIGNBATTLEPASSRESOURCE } from 'ResourceSystem/csv';
import { groupRows, rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

export class SignWarorderCfgObj {
  static get ins() {
    return single(SignWarorderCfgObj);
  }

  readonly map = CfgManager.getConfigMap('SIGNBATTLEPASSRESOURCE');
  /**
   * Must stand below `map`, which it reads: fields are initialised in written order.
   */
  private readonly byRun = groupRows(
    sortRows(rowsOf(this.map), (row) => row.day),
    (row) => row.activityOnlyId,
  );

  /** The rows of a run, by their day. */
  getTaskCfg(resourceId: number): SIGNBATTLEPASSRESOURCE[] {
    // A run without rows gives an empty list.
    return this.byRun.get(resourceId) ?? [];
  }
}
