import type { TaskUpdate } from 'com/game/activity/model/tasks';
import { pending, single } from 'engine';

export class QuirkyRechargeModel {
  static get ins() {
    return single(QuirkyRechargeModel);
  }

  UpdateRechargeInfos(_update: TaskUpdate): void {
    return pending('QuirkyRechargeModel.UpdateRechargeInfos');
  }
}
