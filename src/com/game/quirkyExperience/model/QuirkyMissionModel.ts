import type { TaskUpdate } from 'com/game/activity/model/tasks';
import { pending, single } from 'engine';

export class QuirkyMissionModel {
  static get ins() {
    return single(QuirkyMissionModel);
  }

  UpdateInfos(_update: TaskUpdate): void {
    return pending('QuirkyMissionModel.UpdateInfos');
  }
}
