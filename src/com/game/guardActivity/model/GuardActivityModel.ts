import type { TaskUpdate } from 'com/game/activity/model/tasks';
import { pending, single } from 'engine';

export class GuardActivityModel {
  static get ins() {
    return single(GuardActivityModel);
  }

  isInRaffleAni = false;

  openGuardTurnplateactPanel(_argument: unknown): void {
    return pending('GuardActivityModel.openGuardTurnplateactPanel');
  }

  checkTargetRedPoint(): boolean {
    return pending('GuardActivityModel.checkTargetRedPoint') ?? false;
  }

  checkAccumulateRedPoint(): boolean {
    return pending('GuardActivityModel.checkAccumulateRedPoint') ?? false;
  }

  checkDispatchRedPoint(): boolean {
    return pending('GuardActivityModel.checkDispatchRedPoint') ?? false;
  }

  checkRaffleRedPoint(): boolean {
    return pending('GuardActivityModel.checkRaffleRedPoint') ?? false;
  }

  checkGiftPackageRedPoint(): boolean {
    return pending('GuardActivityModel.checkGiftPackageRedPoint') ?? false;
  }

  checkGuardTurnplateActRed(): boolean {
    return pending('GuardActivityModel.checkGuardTurnplateActRed') ?? false;
  }

  checkGuardTurnplateGiftRed(): boolean {
    return pending('GuardActivityModel.checkGuardTurnplateGiftRed') ?? false;
  }

  checkGuardTurnplateTaskRed(): boolean {
    return pending('GuardActivityModel.checkGuardTurnplateTaskRed') ?? false;
  }

  updateGuardActivityTasks(_update: TaskUpdate): void {
    return pending('GuardActivityModel.updateGuardActivityTasks');
  }
}
