/*
 * Passes the server's task messages on to TaskModel, which keeps the list and raises the events.
 * Nothing is stored here, so messages take effect in the order in which they arrive.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_AddTask, SM_GetTaskReward, SM_TaskInfo, SM_UpdateTaskInfo } from 'com/zkProtocol/task';
import { TaskModel } from './model/TaskModel';

export class SM_TaskInfoHandler extends BaseHandler<SM_TaskInfo> {
  override action() {
    TaskModel.ins.InitServerData(this.message);
  }
}

export class SM_AddTaskHandler extends BaseHandler<SM_AddTask> {
  override action() {
    TaskModel.ins.DoAddTask(this.message.taskEntryVOs);
  }
}

export class SM_UpdateTaskInfoHandler extends BaseHandler<SM_UpdateTaskInfo> {
  override action() {
    const { taskEntryVO } = this.message;
    // The entry may be absent; then the list stays as it is.
    if (taskEntryVO) TaskModel.ins.DoUpdateTask(taskEntryVO);
  }
}

/** A task whose reward was taken is over. */
export class SM_GetTaskRewardHandler extends BaseHandler<SM_GetTaskReward> {
  override action() {
    TaskModel.ins.DoRemoveTask(this.message.taskIdList);
  }
}
