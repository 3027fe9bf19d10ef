import type { HUNTINGSOULBATTLEPASSRESOURCE } from 'ResourceSystem/csv';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { filterRows, sortRows } from 'ResourceSystem/data/rows';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The pass of the alliance hunt, so far the only common one. */
export const HUNT_PASS_FUNCTION = 31223;

type PassRow = HUNTINGSOULBATTLEPASSRESOURCE;

export class CommonWarorderCfgObj {
  static get ins() {
    return single(CommonWarorderCfgObj);
  }

  get allianceMassMap() {
    return CfgManager.getConfigMap('HUNTINGSOULBATTLEPASSRESOURCE');
  }

  /** The rows of the present run, by the score that they need. */
  getTaskCfgByFuncId(functionId: number): PassRow[] {
    if (functionId !== HUNT_PASS_FUNCTION) return [];
    const activityId = ButtonSortCfgObj.ins.getActIdByButton(functionId);
    return this.getAllianceMassTaskCfg(ActivityModel.ins.getActivityResIdByActId(activityId));
  }
  getAllianceMassTaskCfg(resourceId: number): PassRow[] {
    const rows = filterRows(this.allianceMassMap, (row) => row.activityOnlyId === resourceId);
    return sortRows(rows, (row) => row.times);
  }
  /** The product that buys the paid line. */
  getUnlockRechargeId(functionId: number, row: PassRow): number {
    return functionId === HUNT_PASS_FUNCTION ? row.rechargeId : 0;
  }
}
