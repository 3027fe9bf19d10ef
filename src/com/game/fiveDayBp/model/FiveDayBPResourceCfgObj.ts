/*
 * Looks up the config rows of the dig pass. Level rows are grouped by run once, when the instance
 * is created, while show rows are searched on each call.
 */
import type { FIVEDAYBPRESOURCE, FIVEDAYBPSHOWRESOURCE } from 'ResourceSystem/csv';
import { findRow, groupRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/**
 * The run id for which missing levels are expected, so getCfgs logs no error for it.
 */
const NO_RUN = -1;

/** The levels of the dig pass, and what its screens show. */
export class FiveDayBPResourceCfgObj {
  static get ins() {
    return single(FiveDayBPResourceCfgObj);
  }

  private readonly byRun = groupRows(CfgManager.getConfigMap('FIVEDAYBPRESOURCE'), (row) => row.activityId);

  getCfgs(resourceId: number): FIVEDAYBPRESOURCE[] {
    const levels = this.byRun.get(resourceId);
    if (!levels && resourceId !== NO_RUN) console.error(`FIVEDAYBPRESOURCE has no rows for run ${resourceId}`);
    return levels ?? [];
  }
  getShowCfg(functionId: number, activityId: number): FIVEDAYBPSHOWRESOURCE | undefined {
    const rows = CfgManager.getConfigMap('FIVEDAYBPSHOWRESOURCE');
    return findRow(rows, (row) => row.funcId === functionId && row.activityId === activityId);
  }
}
