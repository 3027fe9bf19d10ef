/*
 * Hands the changed tasks of a module to the feature that keeps its own copy of them, then to the
 * general ActivityModel. The module id picks the feature from a table, in which several modules
 * can share one route.
 */
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { AllianceMobilizationModel } from 'com/game/allianceMobilization/model/AllianceMobilizationModel';
import { GoalActivityModel } from 'com/game/goalActivity/model/GoalActivityModel';
import { GuardActivityModel } from 'com/game/guardActivity/model/GuardActivityModel';
import { PuzzleGameModel } from 'com/game/puzzleGame/PuzzleGameModel';
import { QuirkyMissionModel } from 'com/game/quirkyExperience/model/QuirkyMissionModel';
import { QuirkyRechargeModel } from 'com/game/quirkyExperience/model/QuirkyRechargeModel';
import { ServerOpenModel } from 'com/game/serverOpen/model/ServerOpenModel';
import { ActivityModel } from './model/ActivityModel';
import type { TaskUpdate } from './model/tasks';

type Route = (update: TaskUpdate) => void;

/**
 * The instance is read inside the function, so building the table does not touch the model. It is
 * fetched when an update arrives.
 */
const toGuardEvent: Route = (update) => GuardActivityModel.ins.updateGuardActivityTasks(update);
const toGoals: Route = (update) => GoalActivityModel.ins.updateTaskInfos(update);

/** By module: the features that keep a copy of their tasks. */
const routes: Record<number, Route | undefined> = {
  1: (update) => ServerOpenModel.ins.UpdateBaoXiangInfos(update),
  2: toGuardEvent,
  3: toGuardEvent,
  // This model takes the bare task list, unlike the other routes, which pass the whole update with
  // its module id.
  4: ({ tasks }) => AllianceModel.ins.updataTaskInfo(tasks),
  5: (update) => QuirkyMissionModel.ins.UpdateInfos(update),
  6: (update) => QuirkyRechargeModel.ins.UpdateRechargeInfos(update),
  22: toGoals,
  23: toGoals,
  24: toGoals,
  25: toGoals,
  26: toGoals,
  30: (update) => PuzzleGameModel.ins.updateTaskData(update),
  38: toGoals,
  39: (update) => AllianceMobilizationModel.ins.updateMyPublicTask(update),
  40: (update) => AllianceMobilizationModel.ins.updateMyTask(update),
  41: toGoals,
  47: toGoals,
};

export function applyTaskUpdate(update: TaskUpdate) {
  // A module without an entry is skipped here without a message, which is normal for tasks that
  // only ActivityModel holds.
  routes[update.moduleId]?.(update);
  // Runs for routed modules too: an update of module 23 reaches GoalActivityModel first and this
  // model second. Both get the same array, so a route that changed it would change what arrives
  // here.
  ActivityModel.ins.updateModelTaskInfo(update.moduleId, update.tasks);
}
