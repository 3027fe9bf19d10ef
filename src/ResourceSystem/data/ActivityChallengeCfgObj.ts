/*
 * Picks the challenge rows that fit an activity's current run and its open-server day, both read
 * from ActivityModel on each call, so the answer can change from day to day.
 */
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { ACTIVITYCHALLENGERESOURCE } from '../csv';
import { appliesOn } from './activityDays';
import { filterRows } from './rows';

/** The bosses that activities let players challenge. */
export class ActivityChallengeCfgObj {
  static get ins() {
    return single(ActivityChallengeCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('ACTIVITYCHALLENGERESOURCE');
  }

  /** Those of today. */
  GetChallengeCfg(activityId: number): ACTIVITYCHALLENGERESOURCE[] {
    const resourceId = ActivityModel.ins.getActivityResIdByActId(activityId);
    const day = ActivityModel.ins.GetOpenServerDay(activityId);
    // The column activityId holds the id of the run, so it is compared with resourceId and not
    // with the parameter of the same name.
    const rows = filterRows(this.map, (row) => row.activityId === resourceId && appliesOn(row.openday, day));
    // A negative id gives an empty list without an error in the console.
    if (rows.length === 0 && activityId >= 0) console.error(`活动ID为${activityId}无配置数据`);
    return rows;
  }
}
