import type { long } from 'com/common/connect/utils/long';

/** A public task that a member has accepted, as the task list shows it. */
export class AllianceMobiPublicAccVo {
  taskIndex = 0;
  taskId = 0;
  endTime: long | null = null;
  /** As a decimal text. */
  playerId: string | null = null;
}
