/*
 * Keeps the event's recharge tasks. An update is merged before the event and the button check, as
 * both read the list; the event carries no type here.
 */
import type { TaskUpdate } from 'com/game/activity/model/tasks';
import { single } from 'engine';
import { QuirkyExperienceModel } from './QuirkyExperienceModel';
import { QuirkyTaskList } from './QuirkyTaskList';

export class QuirkyRechargeModel extends QuirkyTaskList<'DoRefresRechargeDatas'> {
  static get ins() {
    return single(QuirkyRechargeModel);
  }

  UpdateRechargeInfos(update: TaskUpdate) {
    this.apply(update);
    this.event('DoRefresRechargeDatas');
    QuirkyExperienceModel.ins.checkMainButtonRed();
  }
}
