/*
 * Decides whether the tabs beside the dig pass show a red dot, and asks for a badge update when
 * activity data changes. The two sides are separate: listeners on ActivityModel only tell BadgeMgr
 * which badge to update, while the check methods compute a state when called. No state is stored
 * here, so each check reads the other models afresh.
 */
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { ActivityProcessRewardCfgObj } from 'com/game/activity/model/ActivityProcessRewardCfgObj';
import { hasClaimableTask } from 'com/game/activity/model/tasks';
import { RechargeActivityModel } from 'com/game/rechargeactivity/model/RechargeActivityModel';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { BaseTaskVO } from 'com/zkProtocol/modeltask';
import { single } from 'engine';

/** The tabs of the five-day event beside its dig pass. */
export const SCORE_TASKS = { functionId: 31242, activityId: 10212, moduleId: 28 };
export const GIFT_TASKS = { functionId: 31245, activityId: 10214, moduleId: 29 };
export const GIFT_PACKS = { functionId: 31246, activityId: 10215 };

/**
 * The checks take their arguments as one tuple in this order, function first.
 */
type TaskTab = [functionId: number, moduleId: number];

/** The red dots of those tabs. */
export class FiveDayWarorderModel {
  static get ins() {
    return single(FiveDayWarorderModel);
  }

  constructor() {
    const activities = ActivityModel.ins;
    // These three events share a handler, which relies on the activity id coming as their first
    // argument.
    activities.on('UPDATE_ACTIVITY_INFO', this, this.onUpdateActivityInfo);
    activities.on('UPDATESCORE_REWARD_INFO', this, this.onUpdateActivityInfo);
    activities.on('UPDATEACTIVITYSCORE_INFO', this, this.onUpdateActivityInfo);
    activities.on('INIT_ACTIVITY_INFO', this, this.forceUpdateInfo);
    activities.on('UPDATE_ACTIVITY_TASK', this, this.updateTaskRed);
  }

  checkGiftPackRedPoint([functionId]: [functionId: number]): boolean {
    // A closed function shows no dot, whatever its packs hold.
    return UIOperUtil.checkOpen(functionId) && ActivityModel.ins.getActGiftPackageRed(activityOf(functionId));
  }
  checkGiftTaskRedPoint([functionId, moduleId]: TaskTab): boolean {
    if (!UIOperUtil.checkOpen(functionId)) return false;
    // The free reward belongs to the gift tab alone; for another function this is false and the
    // tasks decide.
    const hasFreeReward =
      functionId === GIFT_TASKS.functionId && !RechargeActivityModel.ins.isFreeRewardClaimed(activityOf(functionId));
    return hasFreeReward || ActivityModel.ins.checkCanReceive(moduleId);
  }
  checkTaskRedPoint([functionId, moduleId]: TaskTab): boolean {
    if (!UIOperUtil.checkOpen(functionId)) return false;
    const activities = ActivityModel.ins;
    // The score tab has reward tiers besides its tasks, so either can light its dot.
    if (functionId === SCORE_TASKS.functionId) {
      const run = activities.GetInfoDicByActivityId(activityOf(functionId));
      // Tiers are looked up by the id of the running activity, not by the fixed activity id, so
      // without a run there are none.
      const tiers = run ? ActivityProcessRewardCfgObj.ins.GetCfgsByActOnlyId(run.id) : [];
      // With no tiers the answer is false at once, and the tasks are not asked.
      if (tiers.length === 0) return false;
      if (activities.hasClaimableTier(activityOf(functionId), tiers)) return true;
    }
    return activities.checkCanReceive(moduleId);
  }
  getTaskRed(tasks: readonly BaseTaskVO[]): boolean {
    return hasClaimableTask(tasks);
  }

  /**
   * The event names a module, so the badge is picked by moduleId: 28 updates the score tasks, 29
   * the gift tasks, and other modules nothing.
   */
  updateTaskRed(moduleId: number) {
    if (moduleId === SCORE_TASKS.moduleId) BadgeMgr.ins.updateBadgeState(BadgeEnum.FIVE_DAY_WARORDER_TASK);
    if (moduleId === GIFT_TASKS.moduleId) BadgeMgr.ins.updateBadgeState(BadgeEnum.FIVE_DAY_WARORDER_GIFT_TASK);
  }
  onUpdateActivityInfo(activityId: number) {
    if (activityId === SCORE_TASKS.activityId) BadgeMgr.ins.updateBadgeState(BadgeEnum.FIVE_DAY_WARORDER_TASK);
    if (activityId === GIFT_PACKS.activityId) BadgeMgr.ins.updateBadgeState(BadgeEnum.FIVE_DAY_WARORDER_GIFT);
  }
  /**
   * The initial event is handled without an activity id, so the ids are supplied here to reuse the
   * same handler.
   */
  forceUpdateInfo() {
    this.onUpdateActivityInfo(SCORE_TASKS.activityId);
    this.onUpdateActivityInfo(GIFT_PACKS.activityId);
  }
}

/**
 * Goes from function to activity through the button table, not through the constants above.
 */
function activityOf(functionId: number): number {
  return ButtonSortCfgObj.ins.getActIdByButton(functionId);
}
