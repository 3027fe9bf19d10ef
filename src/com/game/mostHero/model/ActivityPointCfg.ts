/*
 * Picks the point rules of one activity out of the config table.
 */
import type { ACTIVITYPOINTRESOURCE } from 'ResourceSystem/csv';
import { filterRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The rules by which activities give points. */
export class ActivityPointCfg {
  static get ins() {
    return single(ActivityPointCfg);
  }

  /** Those that are described. */
  getCfgsByActId(activityId: number): ACTIVITYPOINTRESOURCE[] {
    const rules = CfgManager.getConfigMap('ACTIVITYPOINTRESOURCE');
    // Rules without a description are left out, so the result may not be every rule of the
    // activity.
    return filterRows(rules, (row) => row.activityId === activityId && Boolean(row.ruleDesc));
  }
}
