/*
 * Asks the server for rewards of tasks; the list changes only when SM_GetTaskReward comes back.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_GetTaskReward } from 'com/zkProtocol/task';
import { single } from 'engine';

export class TaskProtocol extends BaseProtocol {
  static get ins() {
    return single(TaskProtocol);
  }

  ReqGetTaskReward(taskIds: number[]) {
    this.request(CM_GetTaskReward, { taskIds });
  }
}
