import { pending, single } from 'engine';

export class GoalActivityControl {
  static get ins() {
    return single(GoalActivityControl);
  }

  OpenGoalActivityPanel(_functionId: number): void {
    return pending('GoalActivityControl.OpenGoalActivityPanel');
  }
}
