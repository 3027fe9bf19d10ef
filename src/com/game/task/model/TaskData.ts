import type { TASKRESOURCE } from 'ResourceSystem/csv';
import type { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { type BaseClickHandler, TaskClickType } from 'com/game/task/TaskClickType';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import type { TaskEntryVO } from 'com/zkProtocol/task';
import { TaskModel } from './TaskModel';

/** How far the player is with a task; 0: he does not have it. */
export const taskStatus = { none: 0, running: 2, finished: 3 } as const;

/** A task of the table, with how far the player is. It lives for the whole run; the server's entries come and go. */
export class TaskData {
  readonly taskId = this.cfg.id;
  readonly taskType = this.cfg.type;
  status: number = taskStatus.none;
  private _taskVo: TaskEntryVO | null = null;
  private _clickHandler: BaseClickHandler | null = null;
  private _rewardLis: BaseItemData[] | null = null;

  constructor(readonly cfg: TASKRESOURCE) {}

  get taskVo(): TaskEntryVO | null {
    return this._taskVo;
  }
  set taskVo(entry: TaskEntryVO | null) {
    this._taskVo = entry;
    const wasFinished = this.status === taskStatus.finished;
    if (!entry) this.status = taskStatus.none;
    else if (entry.executeProgress < entry.totalProgress) this.status = taskStatus.running;
    else {
      this.status = taskStatus.finished;
      if (!wasFinished) TaskModel.ins.event('FinishTask', this.taskId);
    }
  }

  get TaskClickHandler(): BaseClickHandler {
    this._clickHandler ??= TaskClickType.CreateHandlerByType(this.cfg.openUi);
    return this._clickHandler;
  }
  get rewardLis(): BaseItemData[] {
    this._rewardLis ??= TableWordIndex.ins.getParseRewardObjByDefsToBaseItemData(this.cfg.reward);
    return this._rewardLis;
  }
  get ShowReward(): BaseItemData | undefined {
    return this.rewardLis[0];
  }
}
