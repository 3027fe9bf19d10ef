/*
 * Picks the puzzle pieces that belong to the present run and looks single pieces up by their id.
 * Both go through the same config map, which is asked for on each use, so this class holds no rows
 * itself.
 */
import type { PUZZLEGAMERESOURCE } from 'ResourceSystem/csv';
import { appliesOn } from 'ResourceSystem/data/activityDays';
import { filterRows } from 'ResourceSystem/data/rows';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The activities of the puzzle event. */
export const PuzzleActivity = { EVENT: 10220, PIECES: 10221, GIFTS: 10222 } as const;

export class PuzzleGameCfgObj {
  static get ins() {
    return single(PuzzleGameCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('PUZZLEGAMERESOURCE');
  }

  /** The pieces of the present run. */
  getAllCfg(): PUZZLEGAMERESOURCE[] {
    // A row must match both the run's resource id and the server day, so the same run can give
    // another list on another day.
    const resourceId = ActivityModel.ins.getActivityResIdByActId(PuzzleActivity.PIECES);
    const day = ActivityModel.ins.GetOpenServerDay(PuzzleActivity.PIECES);
    return filterRows(this.map, (row) => row.activityOnlyId === resourceId && appliesOn(row.openday, day));
  }
  getCfgById(pieceId: number): PUZZLEGAMERESOURCE | undefined {
    return this.map[pieceId];
  }
}
