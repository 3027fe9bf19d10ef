import { EventDispatcher, single } from 'engine';
import type { TaskData } from './TaskData';

/** The player's tasks. Raises "DoAddTask", "DoUpdateTask", "DoRemoveTask", "TASKINIT" and "FinishTask". */
export class TaskModel extends EventDispatcher {
  static get ins() {
    return single(TaskModel);
  }

  taskList: TaskData[] = [];
  /** By type: 1 the main line, 2 conditions of the next rebirth. */
  taskDic = new Map<number, TaskData[]>();
  /** Null when the main line is finished. */
  mainTask: TaskData | null = null;

  IsMainTaskFinish(): boolean {
    return !this.mainTask;
  }
  /** 0 when no main task is left. */
  GetMainTaskId(): number {
    return this.mainTask?.taskId ?? 0;
  }
}
