import type { TaskData } from 'com/game/task/model/TaskData';
import { pending, single } from 'engine';

export class GuideControl1 {
  static get ins() {
    return single(GuideControl1);
  }

  /** A step shows that the player cannot leave. */
  isForceGuide(): boolean {
    return pending('GuideControl1.isForceGuide') ?? false;
  }
  /** Shows once how to sell a piece. */
  _sellEquipGuide(): void {
    return pending('GuideControl1._sellEquipGuide');
  }
  /** Looks again which steps can show. */
  updateGuide(): void {
    return pending('GuideControl1.updateGuide');
  }
  /** Starts the guide of a task in progress. */
  _taskClick(_task: TaskData): void {
    return pending('GuideControl1._taskClick');
  }
  /** Starts the guide of a function. */
  _functionGuide(_guideId: number): void {
    return pending('GuideControl1._functionGuide');
  }
}
