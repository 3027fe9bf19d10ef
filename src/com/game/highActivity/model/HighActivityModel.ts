/*
 * Works out the red dots of the event's three tabs and the state of its menu button. The
 * constructor listens to recharge and activity events and sets the dots once. After that, each
 * event that concerns this activity runs updateRedPoint, which works all of them out again from
 * ActivityModel.
 */
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { RechargeModel } from 'com/game/recharge/model/RechargeModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { EventDispatcher, single } from 'engine';

export const HIGH_ACTIVITY = 10230;
export const HIGH_GIFTS = 10231;
export const HIGH_TASK_MODULE = 37;
const BUTTON = 31253;
const TABS = { tasks: 31254, exchange: 31255, gifts: 31256 };

/** The red dots of the high event, and whether its button shows. */
export class HighActivityModel extends EventDispatcher {
  static get ins() {
    return single(HighActivityModel);
  }

  constructor() {
    super();
    // A recharge updates the dots without a filter, while the activity and task events pass
    // through an id check first.
    RechargeModel.ins.on('RECHARGE_SUCCESS', this, this.updateRedPoint);
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.onActivityChange);
    ActivityModel.ins.on('UPDATESCORE_REWARD_INFO', this, this.onActivityChange);
    ActivityModel.ins.on('UPDATE_ACTIVITY_TASK', this, this.onTaskChange);
    // Gives the dots their first values, which would otherwise wait for an event.
    this.updateRedPoint();
  }

  updateRedPoint() {
    const dots = ReddotControl.ins;
    dots.SetValue(ReddotConst.HIGH_ACTIVITY_TASK, this.getTaskRedPoint());
    dots.SetValue(ReddotConst.HIGH_ACTIVITY_EXCHANGE, this.getExchangeRedPoint());
    dots.SetValue(ReddotConst.HIGH_ACTIVITY_GIFT, this.getGiftRedPoint());
    // The flag is true only on the last day and with nothing left. One gift that can still be
    // bought makes it false. On other days && skips the menu's checks.
    GameMenuType.ins.setBtnShowState(BUTTON, ActivityModel.ins.isLastDay(HIGH_ACTIVITY) && !isAnythingLeft());
  }
  getTaskRedPoint(): boolean {
    // A tab whose function is closed gets no dot, even when a task could be collected.
    return UIOperUtil.checkOpen(TABS.tasks) && ActivityModel.ins.checkCanReceive(HIGH_TASK_MODULE);
  }
  getExchangeRedPoint(): boolean {
    return UIOperUtil.checkOpen(TABS.exchange) && ActivityModel.ins.hasClaimableTier(HIGH_ACTIVITY);
  }
  getGiftRedPoint(): boolean {
    return UIOperUtil.checkOpen(TABS.gifts) && ActivityModel.ins.getActGiftPackageRed(HIGH_GIFTS);
  }

  private onActivityChange(activityId: number) {
    // The first id stands behind the exchange tab and the second behind the gifts tab; the button
    // depends on both.
    if (activityId === HIGH_ACTIVITY || activityId === HIGH_GIFTS) this.updateRedPoint();
  }
  private onTaskChange(moduleId: number) {
    if (moduleId === HIGH_TASK_MODULE) this.updateRedPoint();
  }
}

/** A tier counts even while it is not reached. */
function isAnythingLeft(): boolean {
  const menu = GameMenuType.ins;
  return (
    menu.checkIsHasTask(ActivityModel.ins.getTaskVOs(HIGH_TASK_MODULE)) ||
    menu.checkIsHasTaskProcessReward(HIGH_ACTIVITY) ||
    menu.checkIsHasBuyTimes(HIGH_GIFTS)
  );
}
