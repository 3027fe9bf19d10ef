/*
 * Builds one TaskData for each row of the task table and finds it by id.
 */
import { rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import { TaskData } from './TaskData';

/** All tasks of the table. */
export class TaskCfgObj {
  static get ins() {
    return single(TaskCfgObj);
  }

  private readonly tasks = new Map(
    rowsOf(CfgManager.getConfigMap('TASKRESOURCE')).map((row) => [row.id, new TaskData(row)]),
  );

  /**
   * Gives the same object each time, so TaskModel can compare tasks by identity.
   */
  GetTaskDataById(id: number): TaskData | null {
    const task = this.tasks.get(id) ?? null;
    if (!task) console.error(`任务拿不到Id对应的配置 ${id}`);
    return task;
  }
}
