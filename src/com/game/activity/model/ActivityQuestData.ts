/*
 * Joins the fixed row of a task with its changing state, and derives the rewards and the target
 * amount from the row. Assign the row and the state through their setters, because these also fill
 * taskId and status.
 */
import type { ACTIVITYQUESTRESOURCE } from 'ResourceSystem/csv';
import type { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import type { BaseTaskVO } from 'com/zkProtocol/modeltask';

/** A task as a screen shows it: its row together with its state. */
export class ActivityQuestData {
  taskId = 0;
  status = 0;
  /** Its module. */
  taskType = 0;

  private _cfg: ACTIVITYQUESTRESOURCE | null = null;
  private _taskVo: BaseTaskVO | null = null;
  private _rewardArr: BaseItemData[] | null = null;

  static of(row: ACTIVITYQUESTRESOURCE): ActivityQuestData {
    const quest = new ActivityQuestData();
    quest.cfg = row;
    return quest;
  }

  get cfg(): ACTIVITYQUESTRESOURCE | null {
    return this._cfg;
  }
  set cfg(row: ACTIVITYQUESTRESOURCE) {
    this._cfg = row;
    this.taskId = row.id;
  }

  get taskVo(): BaseTaskVO | null {
    return this._taskVo;
  }
  set taskVo(task: BaseTaskVO | null) {
    this._taskVo = task;
    // Without a state the status is 0, which is none of the TaskStatus values. sortWeight gives it
    // 1, the same as a taken task.
    this.status = task?.taskStatus ?? 0;
  }

  get rewardArr(): BaseItemData[] {
    // This empty list is not stored, so a read before the row is set does not block the later
    // parsing.
    if (!this._cfg) return [];
    const reward = CfgManager.getConfigMap('REWARDRESOURCE')[this._cfg.rewardId];
    return (this._rewardArr ??= TableWordIndex.ins.getParseRewardObjByDefsToBaseItemData(reward?.rewardDefs));
  }

  getTotalProgress(): number {
    const target = this._cfg?.targetDefs[0];
    if (!target) console.error(`activity task ${this.taskId} has no target`);
    // Only the first target counts. A row without targets gives 0 after the console message.
    return Number(target?.value ?? 0);
  }
}
