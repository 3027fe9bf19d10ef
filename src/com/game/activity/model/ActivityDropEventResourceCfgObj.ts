import type { ACTIVITYDROPEVENTRESOURCE } from 'ResourceSystem/csv';
import { groupRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** What drops extra rewards during an activity. */
export class ActivityDropEventResourceCfgObj {
  static get ins() {
    return single(ActivityDropEventResourceCfgObj);
  }

  private readonly groups = groupRows(CfgManager.getConfigMap('ACTIVITYDROPEVENTRESOURCE'), (row) => row.activityId);

  getCfgsByActId(activityId: number): ACTIVITYDROPEVENTRESOURCE[] | undefined {
    return this.groups.get(activityId);
  }
}
