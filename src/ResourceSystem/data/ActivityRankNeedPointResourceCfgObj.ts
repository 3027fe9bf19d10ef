/*
 * Finds the ACTIVITYRANKNEEDPOINTRESOURCE row of an activity run through an index made once, when
 * the object is built.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { ACTIVITYRANKNEEDPOINTRESOURCE } from '../csv';
import { indexRows } from './rows';

/** Points that a rank in an activity takes. */
export class ActivityRankNeedPointResourceCfgObj {
  static get ins() {
    return single(ActivityRankNeedPointResourceCfgObj);
  }

  /**
   * The getter map sits on the prototype, so this initializer can already use it; later lookups
   * read the index, not the table.
   */
  private readonly runs = indexRows(this.map, (row) => row.activityOnlyId);

  get map() {
    return CfgManager.getConfigMap('ACTIVITYRANKNEEDPOINTRESOURCE');
  }

  getCfgByActOnlyId(resourceId: number): ACTIVITYRANKNEEDPOINTRESOURCE | undefined {
    return this.runs.get(resourceId);
  }
}
