import type { NEWWUHUNSIGNRESOURCE } from 'ResourceSystem/csv';
import { filterRows, findRow, sortRows } from 'ResourceSystem/data/rows';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import type { ActivityQuestData } from 'com/game/activity/model/ActivityQuestData';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';

const RECHARGE_STAGES = 203891;
const NO_LIMIT = 99999;

/** The days of the pagoda's pass, and the stages of its recharge tasks. */
export class GlazedPagodaWarorderfgObj {
  static get ins() {
    return single(GlazedPagodaWarorderfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('NEWWUHUNSIGNRESOURCE');
  }
  get rechargeMap() {
    return CfgManager.getConfigMap('NEWWUHUNSIGNRECHARGERESOURCE');
  }

  getTaskCfg(resourceId: number): NEWWUHUNSIGNRESOURCE[] {
    const days = filterRows(this.map, (row) => row.activityOnlyId === resourceId);
    return sortRows(days, ({ day }) => day);
  }
  /** The product that opens the paid line. */
  getWarorderRechargeId(activityId: number): number | undefined {
    const resourceId = ActivityModel.ins.getActivityResIdByActId(activityId);
    return findRow(this.rechargeMap, (row) => row.activityOnlyId === resourceId)?.rechargeId;
  }

  /** The `sort` of the last task that shows: it closes the first stage whose target the score has not reached. */
  getQuestSortId(entries: readonly { data: ActivityQuestData }[], score: number): number {
    const stages: string[] = ConfigValueHelper.getArray(RECHARGE_STAGES);
    const ends = stages.map((stage) => Number(stage.split('_')[2]));
    const targetOf = (sort: number) => entries.find(({ data }) => data.cfg?.sort === sort)?.data.getTotalProgress();
    return ends.find((sort) => score < Math.trunc(targetOf(sort) ?? 0)) ?? ends.at(-1) ?? NO_LIMIT;
  }
}
