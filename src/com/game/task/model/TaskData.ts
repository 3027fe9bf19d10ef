import type { TaskEntryVO } from 'com/zkProtocol/task';
import type { TASKRESOURCE } from 'ResourceSystem/csv';

/** A task of the table, with how far the player is. */
export class TaskData {
  cfg: TASKRESOURCE | null = null;
  taskId = 0;
  taskType = 1;
  taskVo: TaskEntryVO | null = null;
  /** 0 the player does not have it, 2 in progress, 3 finished. */
  status = 0;
}
