import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import type { SM_TaskInfo, TaskEntryVO } from 'com/zkProtocol/task';
import { EventDispatcher, single } from 'engine';
import { TaskCfgObj } from './TaskCfgObj';
import type { TaskData } from './TaskData';

/** Type of the tasks of the main line; at any time the player has one. */
const MAIN = 1;

/**
 * The player's tasks. Raises "DoAddTask", "DoUpdateTask", "DoRemoveTask" and "FinishTask" with the id of a task, and
 * "TASKINIT". The tutorial raises "SHOW_HAND" and "CLEAR_HAND" here, for the task bar.
 */
export class TaskModel extends EventDispatcher {
  static get ins() {
    return single(TaskModel);
  }

  taskList: TaskData[] = [];
  /** By type: 1 the main line, 2 conditions of the next rebirth. */
  taskDic = new Map<number, TaskData[]>();
  /** Null when the main line is finished. */
  mainTask: TaskData | null = null;

  /** All tasks, anew. A list without a main task leaves the present one. */
  InitServerData({ taskEntryVOs }: SM_TaskInfo) {
    this.taskList = [];
    this.taskDic.clear();
    for (const entry of taskEntryVOs) this.take(entry);
    this.event('DoAddTask', taskEntryVOs.at(-1)?.taskId);
    this.event('TASKINIT');
    this.RefreshMiracleRedPont();
    GuideControl1.ins.updateGuide();
  }

  /** New tasks, or news of those there. */
  DoAddTask(entries: readonly TaskEntryVO[]) {
    for (const entry of entries) if (this.take(entry)) this.event('DoAddTask', entry.taskId);
    this.RefreshMiracleRedPont();
    GuideControl1.ins.updateGuide();
  }

  DoUpdateTask(entry: TaskEntryVO) {
    const { taskId } = entry;
    const task = TaskCfgObj.ins.GetTaskDataById(taskId);
    if (!task) return;
    if (task.taskVo) task.taskVo = entry;
    else {
      console.log(`Update了一个没有的任务 ${taskId}`);
      this.DoAddTask([entry]);
    }
    this.event('DoUpdateTask', taskId);
    this.RefreshMiracleRedPont();
    GuideControl1.ins.updateGuide();
  }

  DoRemoveTask(taskIds: readonly number[]) {
    for (const id of taskIds) {
      const task = TaskCfgObj.ins.GetTaskDataById(id);
      if (!task) continue;
      task.taskVo = null;
      for (const list of [this.taskList, this.taskDic.get(task.taskType)]) {
        const at = list?.indexOf(task) ?? -1;
        if (at >= 0) list!.splice(at, 1);
      }
      if (task === this.mainTask) this.mainTask = null;
      this.event('DoRemoveTask', id);
    }
    this.RefreshMiracleRedPont();
  }

  IsMainTaskFinish(): boolean {
    return !this.mainTask;
  }
  /** 0 when no main task is left. */
  GetMainTaskId(): number {
    return this.mainTask?.taskId ?? 0;
  }

  /** The dots of the rebirth, which has tasks for its conditions. */
  RefreshMiracleRedPont() {
    for (const id of [BadgeEnum.MIRACLE_INNERBTN, BadgeEnum.MIRACLE_TASKREWARD]) BadgeMgr.ins.updateBadgeState(id);
  }

  /** False for a task that the table does not have. */
  private take(entry: TaskEntryVO): boolean {
    const task = TaskCfgObj.ins.GetTaskDataById(entry.taskId);
    if (!task) return false;
    if (task.taskType === MAIN) this.mainTask = task;
    task.taskVo = entry;
    if (this.taskList.includes(task)) return true;
    this.taskList.push(task);
    const sameType = this.taskDic.get(task.taskType);
    if (sameType) sameType.push(task);
    else this.taskDic.set(task.taskType, [task]);
    return true;
  }
}
