/*
 * Keeps the event's missions. The first list is set without an event; later updates are merged in,
 * then the screens are told with the mission type, and last the button is checked, so both see the
 * new tasks.
 */
import type { TaskUpdate } from 'com/game/activity/model/tasks';
import type { BaseTaskVO } from 'com/zkProtocol/modeltask';
import { single } from 'engine';
import { QuirkyExperienceModel } from './QuirkyExperienceModel';
import { QuirkyTaskList } from './QuirkyTaskList';

export class QuirkyMissionModel extends QuirkyTaskList<'DoRefreshMissionDatas'> {
  static get ins() {
    return single(QuirkyMissionModel);
  }

  InitTaskInfos(tasks: BaseTaskVO[]) {
    this.tasks = tasks;
  }
  UpdateInfos(update: TaskUpdate) {
    this.apply(update);
    this.event('DoRefreshMissionDatas', QuirkyExperienceModel.ins.missionType);
    QuirkyExperienceModel.ins.checkMainButtonRed();
  }
}
