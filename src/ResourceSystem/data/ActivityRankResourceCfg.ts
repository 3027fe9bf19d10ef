/*
 * Selects rank reward rows from ACTIVITYRANKRESOURCE by id, by run or by rank type. Nothing here
 * asks ActivityModel, so callers must turn an activity id into its run id first and supply the day
 * themselves.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { ACTIVITYRANKRESOURCE } from '../csv';
import { appliesOn } from './activityDays';
import { filterRows } from './rows';
import { rowsOfRun } from './rowsOfRun';

/** Rewards for ranks in activities. */
export class ActivityRankResourceCfg {
  static get ins() {
    return single(ActivityRankResourceCfg);
  }

  get map() {
    return CfgManager.getConfigMap('ACTIVITYRANKRESOURCE');
  }

  getDataById(id: number): ACTIVITYRANKRESOURCE | undefined {
    return this.map[id];
  }
  GetCfgsByOnlyAndOpenServerDay(resourceId: number, day: number): ACTIVITYRANKRESOURCE[] {
    return filterRows(this.map, (row) => row.activityId === resourceId && appliesOn(row.openday, day));
  }
  /**
   * Takes a run id despite the name, and no day, unlike the lookup above that also tests openday.
   */
  getDatasByActivityId(resourceId: number): ACTIVITYRANKRESOURCE[] {
    return rowsOfRun(this.map, resourceId);
  }
  getDatasByRankType(rankType: number): ACTIVITYRANKRESOURCE[] {
    return filterRows(this.map, (row) => row.rankType === rankType);
  }
}
