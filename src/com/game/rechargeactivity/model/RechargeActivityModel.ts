import { pending, single } from 'engine';

export class RechargeActivityModel {
  static get ins() {
    return single(RechargeActivityModel);
  }

  checkTaskMoenyRed(): boolean {
    return pending('RechargeActivityModel.checkTaskMoenyRed') ?? false;
  }

  checkTaskDayRed(): boolean {
    return pending('RechargeActivityModel.checkTaskDayRed') ?? false;
  }
}
