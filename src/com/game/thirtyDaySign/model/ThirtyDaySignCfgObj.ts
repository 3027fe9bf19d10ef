import type { SIGNGLOBALRESOURCE } from 'ResourceSystem/csv';
import { rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

export class ThirtyDaySignCfgObj {
  static get ins() {
    return single(ThirtyDaySignCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('SIGNGLOBALRESOURCE');
  }

  /** All rows, by their day. */
  getTaskCfg(): SIGNGLOBALRESOURCE[] {
    return sortRows(rowsOf(this.map), (row) => row.day);
  }
}
