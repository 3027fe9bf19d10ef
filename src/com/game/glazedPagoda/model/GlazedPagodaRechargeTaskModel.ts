import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import type { ActivityQuestData } from 'com/game/activity/model/ActivityQuestData';
import { questEntries } from 'com/game/activity/model/sortedQuests';
import { sortWeight } from 'com/game/activity/model/tasks';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { single } from 'engine';
import { PagodaFunction, PagodaTasks } from './codes';
import { GlazedPagodaWarorderfgObj } from './GlazedPagodaWarorderfgObj';

interface TaskEntry {
  /** The activity. */
  type: number;
  data: ActivityQuestData;
  sortW: number;
}

/** The pagoda's recharge tasks, which show stage by stage. */
export class GlazedPagodaRechargeTaskModel {
  static get ins() {
    return single(GlazedPagodaRechargeTaskModel);
  }

  getScore(functionId: number): number {
    const activityId = ButtonSortCfgObj.ins.getActIdByButton(functionId);
    return ActivityModel.ins.GetInfoDicByActivityId(activityId)?.activityScore ?? 0;
  }
  getQuestTypeByFuncId(functionId: number): number {
    return functionId === PagodaFunction.RECHARGE ? PagodaTasks.RECHARGE : 0;
  }
  getFuncIdByQuestType(moduleId: number): number {
    return moduleId === PagodaTasks.RECHARGE ? PagodaFunction.RECHARGE : 0;
  }
  getReddotTypeByFuncId(functionId: number): string | undefined {
    return functionId === PagodaFunction.RECHARGE ? ReddotConst.GLAZED_PODAGO_RECHARGE_TASK : undefined;
  }

  getTaskAndSortDatas(functionId: number): TaskEntry[] {
    const moduleId = this.getQuestTypeByFuncId(functionId);
    const type = ButtonSortCfgObj.ins.getActIdByButton(functionId);
    const entries = questEntries(type, ActivityModel.ins.getTaskVOs(moduleId), moduleId);
    const limit = GlazedPagodaWarorderfgObj.ins.getQuestSortId(entries, this.getScore(functionId));
    return entries
      .filter(({ data }) => (data.cfg?.sort ?? 0) <= limit)
      .map((entry) => ({ ...entry, sortW: sortWeight(entry.data.status) }));
  }

  checkTaskRedByFuncId(functionId: number): boolean {
    return UIOperUtil.checkOpen(functionId) && ActivityModel.ins.checkCanReceive(this.getQuestTypeByFuncId(functionId));
  }
  updateRed(moduleId: number) {
    const functionId = this.getFuncIdByQuestType(moduleId);
    const path = this.getReddotTypeByFuncId(functionId);
    if (path) ReddotControl.ins.SetValue(path, this.checkTaskRedByFuncId(functionId));
  }
}
