/*
 * Carries task lists, their updates and the claiming of rewards for many features. `BaseTaskVO` is
 * the common entry, and its `taskStatus` tells whether a reward can be claimed. A claim names
 * `moduleId` and `taskId`, and `SM_TaskReward` repeats both beside the items. Some lists have no
 * `moduleId`, and there the message class itself tells the feature.
 */
import { int, itemMap, list, long, map, message, record } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// Tasks of many features; `moduleId` tells whose they are.

export class BaseTaskVO extends record({
  id: int,
  taskStatus: int, // 1 in progress, 2 reward to claim, 3 claimed
  executeProgress: long,
}) {}

export class UpdateTaskVO extends record({ moduleId: int, tasks: list(BaseTaskVO) }) {}

export class SM_OpenBoxTaskInfo extends message(-14630, { tasks: list(BaseTaskVO) }) {}
export class CM_GainTaskReward extends message(-14631, { moduleId: int, taskId: int }) {}

/** Never arrives: its id stands for `SM_UpdateTasks`. */
export class SM_UpdateTakes extends message(-14632, { moduleId: int, tasks: list(BaseTaskVO) }) {}

export class SM_UpdateTasks extends message(-14632, { moduleId: int, tasks: list(BaseTaskVO) }) {}

export class SM_TaskReward extends message(-14633, {
  moduleId: int,
  taskId: int,
  itemInfoMap: itemMap(() => ItemInfo),
}) {}

export class SM_GuardTargetTaskInfo extends message(-14634, { tasks: list(BaseTaskVO), round: int }) {}
export class SM_GuardRechargeTaskInfo extends message(-14635, { tasks: list(BaseTaskVO) }) {}
export class SM_EliteMonsterTaskInfo extends message(-14636, { tasks: list(BaseTaskVO) }) {}
export class SM_EliteMonsterRechargeTaskInfo extends message(-14637, { tasks: list(BaseTaskVO) }) {}
export class SM_TalentDerivationTaskInfo extends message(-14638, { tasks: list(BaseTaskVO), round: int }) {}
export class SM_ModelTaskInfo extends message(-14639, { moduleId: int, tasks: list(BaseTaskVO) }) {}
export class SM_TaskScore extends message(-14640, { score: int }) {}
export class CM_GainTaskRewardAll extends message(-14641, { moduleId: int }) {}

/**
 * `taskIdList` names the tasks concerned, while the items come in one map for the whole claim and
 * are not split by task.
 */
export class SM_TaskRewardAll extends message(-14642, {
  moduleId: int,
  taskIdList: list(int),
  itemInfoMap: itemMap(() => ItemInfo),
}) {}

export class SM_ComplianceTaskInfo extends message(-14643, {
  activityId: int,
  tasks: list(BaseTaskVO),
  round: int,
  maxRound: int,
}) {}

/**
 * Groups tasks by module, so one message can update several features; `SM_UpdateTasks` covers a
 * single module.
 */
export class SM_UpdateTasksAll extends message(-14644, { updateTaskVOList: list(UpdateTaskVO) }) {}

/**
 * Counts the rewards taken in `taskGainMap`, apart from the entries, because `taskStatus` holds a
 * state and no number.
 */
export class SM_MaxModelTaskInfo extends message(-14645, {
  moduleId: int,
  tasks: list(BaseTaskVO),
  taskGainMap: map(int, int), // rewards taken by task
}) {}
