import type { TaskUpdate } from 'com/game/activity/model/tasks';
import { pending, single } from 'engine';

export class AllianceMobilizationModel {
  static get ins() {
    return single(AllianceMobilizationModel);
  }

  checkAllRed(): boolean {
    return pending('AllianceMobilizationModel.checkAllRed') ?? false;
  }

  updateMyPublicTask(_update: TaskUpdate): void {
    return pending('AllianceMobilizationModel.updateMyPublicTask');
  }
  updateMyTask(_update: TaskUpdate): void {
    return pending('AllianceMobilizationModel.updateMyTask');
  }
  clearRankData(): void {
    return pending('AllianceMobilizationModel.clearRankData');
  }
}
