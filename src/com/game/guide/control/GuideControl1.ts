import type { TaskData } from 'com/game/task/model/TaskData';
import { pending, single } from 'engine';

export class GuideControl1 {
  static get ins() {
    return single(GuideControl1);
  }

  /** Starts the guide of a task in progress. */
  _taskClick(_task: TaskData): void {
    return pending('GuideControl1._taskClick');
  }
}
