/*
 * Does for the recharge tasks what the mission control does for missions: it builds entries from
 * the model's list, or from an empty one while that is still null.
 */
import { questEntries } from 'com/game/activity/model/sortedQuests';
import { single } from 'engine';
import { DispelActivity, DispelTasks } from '../model/codes';
import { QuirkyRechargeModel } from '../model/QuirkyRechargeModel';
import { QuirkyExperienceActivityProtocal } from '../protocal/QuirkyExperienceActivityProtocal';

export class QuirkyRechargeControl {
  static get ins() {
    return single(QuirkyRechargeControl);
  }

  readonly protocol = QuirkyExperienceActivityProtocal.ins;

  GetTaskAndSortDatas() {
    return questEntries(DispelActivity.RECHARGE, QuirkyRechargeModel.ins.tasks ?? [], DispelTasks.RECHARGE);
  }
}
