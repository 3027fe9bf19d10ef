import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { single } from 'engine';

const weekGift = 10180;

/** Has the once-a-day dots checked when their activities change. */
export class DailyRedModel {
  static get ins() {
    return single(DailyRedModel);
  }

  /** Activity → its dot. */
  private readonly actIdSet = new Map<number, number>([[weekGift, BadgeEnum.WEEK_GIFT]]);

  constructor() {
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.updateActDailyRedByActId);
    ActivityModel.ins.on('INIT_ACTIVITY_INFO', this, this.updateActDailyRedForce);
    this.updateActDailyRedForce();
  }

  updateActDailyRedByActId(activityId: number) {
    const badge = this.actIdSet.get(activityId);
    if (badge && ActivityModel.ins.checkActIdOpen(activityId)) BadgeMgr.ins.updateBadgeState(badge);
  }
  updateActDailyRedForce() {
    this.updateActDailyRedByActId(weekGift);
  }
}
