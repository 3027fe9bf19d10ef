import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import type { Pair, TableMap } from '../row';
import { appliesOn } from './activityDays';
import { filterRows } from './rows';

/** The rows that name a run of an activity in `activityId` and apply on that activity's day. */
export function rowsOfRun<T extends { activityId: number; openday: Pair }>(
  table: TableMap<T>,
  resourceId: number,
): T[] {
  const model = ActivityModel.ins;
  const day = model.GetOpenServerDay(model.getActIdByActResId(resourceId));
  return filterRows(table, (row) => row.activityId === resourceId && appliesOn(row.openday, day));
}
