/*
 * Turns the missions held by the model into entries, built anew on each call. Until the server has
 * sent the tasks they are null, and an empty list is used instead.
 */
import { questEntries } from 'com/game/activity/model/sortedQuests';
import { single } from 'engine';
import { DispelActivity, DispelTasks } from '../model/codes';
import { QuirkyMissionModel } from '../model/QuirkyMissionModel';
import { QuirkyExperienceActivityProtocal } from '../protocal/QuirkyExperienceActivityProtocal';

export class QuirkyMissionControl {
  static get ins() {
    return single(QuirkyMissionControl);
  }

  readonly protocol = QuirkyExperienceActivityProtocal.ins;

  GetTaskAndSortDatas() {
    return questEntries(DispelActivity.MISSIONS, QuirkyMissionModel.ins.tasks ?? [], DispelTasks.MISSIONS);
  }
}
