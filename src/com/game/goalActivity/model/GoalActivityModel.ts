import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { hasClaimableTask, replaceTasks, type TaskUpdate } from 'com/game/activity/model/tasks';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { RankType } from 'com/game/rank/constant/RankType';
import type { BaseTaskVO, SM_ComplianceTaskInfo } from 'com/zkProtocol/modeltask';
import { single } from 'engine';
import { GoalActivityControl } from '../control/GoalActivityControl';
import { GoalActivityEvent } from '../enum/GoalActivityEvent';
import { GoalActivityInfoVO } from './GoalActivityInfoVO';

interface Goal {
  moduleId: number;
  ranking?: { activityId: number; rankType: number; description: number };
}

/** By the activity that holds the event's tasks and packs. */
const GOALS: Record<number, Goal | undefined> = {
  10110: { moduleId: 22, ranking: { activityId: 10111, rankType: RankType.GOAL_ACTIVITY_1, description: 1005701 } },
  10120: { moduleId: 23, ranking: { activityId: 10121, rankType: RankType.GOAL_ACTIVITY_2, description: 1005702 } },
  10130: { moduleId: 24, ranking: { activityId: 10131, rankType: RankType.GOAL_ACTIVITY_3, description: 1005703 } },
  10140: { moduleId: 25, ranking: { activityId: 10141, rankType: RankType.GOAL_ACTIVITY_4, description: 1005704 } },
  10150: { moduleId: 26, ranking: { activityId: 10151, rankType: RankType.GOAL_ACTIVITY_5, description: 1005705 } },
  10250: { moduleId: 38, ranking: { activityId: 10251, rankType: RankType.GOAL_ACTIVITY_6, description: 1005710 } },
  10300: { moduleId: 41 },
  10340: { moduleId: 47 },
};
const BADGES_PER_EVENT = 10000;

/** Events of one pattern: tasks in rounds, a ranking and packs. */
export class GoalActivityModel {
  static get ins() {
    return single(GoalActivityModel);
  }

  readonly goalInfoMap = new Map<number, GoalActivityInfoVO>();
  /** The main dots of the events. */
  readonly alreadyRegisterRedPoint = new Set<number>();
  // Those of the first event.
  activityQuestType = 22;
  rankType: number = RankType.GOAL_ACTIVITY_1;

  constructor() {
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.onActivityChange);
  }

  setComplianceTaskInfo({ activityId, tasks, round, maxRound }: SM_ComplianceTaskInfo) {
    const info = this.GetGoalInfo(activityId);
    info.tasks = tasks;
    info.round = round;
    info.maxRound = maxRound;
    this.goalInfoMap.set(activityId, info);
    this.registerRedPoint(activityId);
    this.updateRedPoint(activityId);
    GoalActivityControl.ins.event(GoalActivityEvent.ON_INFO_CHANGE);
  }
  /** Tasks are found by their id in all events, whatever the module. */
  updateTaskInfos({ tasks }: TaskUpdate) {
    for (const [activityId, info] of this.goalInfoMap) {
      if (replaceTasks(info.tasks ?? [], tasks).length < tasks.length) this.updateRedPoint(activityId);
    }
    GoalActivityControl.ins.event(GoalActivityEvent.ON_INFO_CHANGE);
  }

  /** A new record, without tasks. */
  GetGoalInfo(activityId: number): GoalActivityInfoVO {
    const info = new GoalActivityInfoVO();
    const goal = GOALS[activityId];
    if (!goal) return info;
    info.goalTaskActivityId = info.goalGiftActivityId = activityId;
    info.activityQuestType = goal.moduleId;
    info.goalRankActivityId = goal.ranking?.activityId ?? 0;
    info.rankType = goal.ranking?.rankType ?? 0;
    return info;
  }
  GetGoalActivityInfo(activityId: number): GoalActivityInfoVO | undefined {
    return this.goalInfoMap.get(activityId);
  }
  GetRound(activityId: number): number {
    return this.goalInfoMap.get(activityId)?.round ?? 0;
  }
  GetMaxRound(activityId: number): number {
    return this.goalInfoMap.get(activityId)?.maxRound ?? 0;
  }
  GetTaskList(activityId: number): BaseTaskVO[] {
    return this.goalInfoMap.get(activityId)?.tasks ?? [];
  }

  checkGoalRedPoint(activityId: number): boolean {
    return hasClaimableTask(this.GetTaskList(activityId));
  }
  checkGiftPackRedPoint(activityId: number): boolean {
    return ActivityModel.ins.getActGiftPackageRed(this.GetGoalInfo(activityId).goalGiftActivityId);
  }

  getMainRedPointId(activityId: number): number {
    return activityId * BADGES_PER_EVENT;
  }
  getRankRedPointId(activityId: number): number {
    return this.getMainRedPointId(activityId) + 1;
  }
  getGoalRedPointId(activityId: number): number {
    return this.getMainRedPointId(activityId) + 2;
  }
  getGiftRedPointId(activityId: number): number {
    return this.getMainRedPointId(activityId) + 3;
  }

  registerRedPoint(activityId: number) {
    const main = this.getMainRedPointId(activityId);
    if (this.alreadyRegisterRedPoint.has(main)) return;
    this.alreadyRegisterRedPoint.add(main);
    const badges = BadgeMgr.ins;
    const [goals, gifts] = [this.getGoalRedPointId(activityId), this.getGiftRedPointId(activityId)];
    badges.regBadge(main, [this.getRankRedPointId(activityId), goals, gifts]);
    badges.regBadgeFun(goals, () => this.checkGoalRedPoint(activityId), this);
    badges.regBadgeFun(gifts, () => this.checkGiftPackRedPoint(activityId), this);
    const button = ButtonSortCfgObj.ins.getButtonByActId(activityId);
    if (button) badges.bindMenuType(main, button.id);
  }
  /** It also hides the event's button on the last day, once nothing is left. */
  updateRedPoint(activityId: number) {
    BadgeMgr.ins.updateBadgeState(this.getGoalRedPointId(activityId));
    BadgeMgr.ins.updateBadgeState(this.getGiftRedPointId(activityId));
    const button = ButtonSortCfgObj.ins.getButtonByActId(activityId);
    if (!button) return;
    const menu = GameMenuType.ins;
    const isHidden =
      ActivityModel.ins.isLastDay(activityId) &&
      !menu.checkIsHasTask(this.GetTaskList(activityId)) &&
      !menu.checkIsHasBuyTimes(this.GetGoalInfo(activityId).goalGiftActivityId);
    menu.setBtnShowState(button.id, isHidden);
  }

  getGoalTaskBannerUrl(): string {
    return `art/res/goalActivity/goal_activity_task_${GoalActivityControl.ins.curActivyId}.png`;
  }
  getGiftPackBannerUrl(): string {
    return `art/res/goalActivity/goal_activity_gift_${GoalActivityControl.ins.curActivyId}.png`;
  }
  /** What the ranking of the shown event counts; empty when it has none. */
  getRankPointDesc(): string {
    const ranking = GOALS[GoalActivityControl.ins.curActivyId]?.ranking;
    return ranking ? NoticeControl.ins.getNoticeConfig(ranking.description) : '';
  }

  private onActivityChange(activityId: number) {
    if (this.goalInfoMap.has(activityId)) this.updateRedPoint(activityId);
  }
}
