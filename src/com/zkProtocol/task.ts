/*
 * Carries progress as a count beside its total, in lists or, for an update, as one entry. Reward
 * messages hold lists of task ids, so one message can cover several tasks.
 */
import { int, list, message, record } from 'com/common/connect/structure/declare';

// Tasks of the main story.

export class TaskEntryVO extends record({ taskId: int, executeProgress: int, totalProgress: int }) {}

export class CM_GetTaskReward extends message(-1601, { taskIds: list(int) }) {}
export class SM_GetTaskReward extends message(-1602, { taskIdList: list(int) }) {}

export class SM_AddTask extends message(-1605, { taskEntryVOs: list(TaskEntryVO) }) {}
export class SM_UpdateTaskInfo extends message(-1606, { taskEntryVO: TaskEntryVO }) {}
export class SM_TaskInfo extends message(-1607, { taskEntryVOs: list(TaskEntryVO) }) {}
