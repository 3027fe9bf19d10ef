/*
 * Finds a draw by its button or its activity, and the prizes shown for a button. The index by
 * button is built at construction, while the lookup by activity depends on the current day and
 * scans the table each time.
 */
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { LOTTERYRESOURCE, LOTTERYSHOWRESOURCE } from '../csv';
import { appliesOn } from './activityDays';
import { filterRows, findRow, indexRows } from './rows';

/** Draws, and the prizes that they show. */
export class LotteryCfgObj {
  static get ins() {
    return single(LotteryCfgObj);
  }

  private readonly buttons = indexRows(this.map, (row) => row.buttonId);

  get map() {
    return CfgManager.getConfigMap('LOTTERYRESOURCE');
  }
  get showMap() {
    return CfgManager.getConfigMap('LOTTERYSHOWRESOURCE');
  }

  GetCfgByButtonId(functionId: number): LOTTERYRESOURCE | undefined {
    return this.buttons.get(functionId);
  }
  /** The draw of today. */
  GetCfgByActivityId(activityId: number): LOTTERYRESOURCE | undefined {
    // Rows carry the resource id of an activity, so the activity id is translated first.
    const resourceId = ActivityModel.ins.getActivityResIdByActId(activityId);
    const day = ActivityModel.ins.GetOpenServerDay(activityId);
    // An activity can have several rows for different days, so the day has to fit as well.
    return findRow(this.map, (row) => row.actOnlyId === resourceId && appliesOn(row.openday, day));
  }
  getShowMapByButtonId(functionId: number): LOTTERYSHOWRESOURCE[] {
    return filterRows(this.showMap, (row) => row.buttonId === functionId);
  }
}
