/*
 * Finds the row of an activity task by its id and wraps it in a record that is made on the first
 * request and then kept. The record lookup goes through the row lookup, so an id without a row is
 * reported on the console in both cases.
 */
import type { ACTIVITYQUESTRESOURCE } from 'ResourceSystem/csv';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import { ActivityQuestData } from './ActivityQuestData';

/** The tasks of activities. */
export class ActivityQuestCfgObj {
  static get ins() {
    return single(ActivityQuestCfgObj);
  }

  private readonly quests = new Map<number, ActivityQuestData>();

  get map() {
    return CfgManager.getConfigMap('ACTIVITYQUESTRESOURCE');
  }

  getMapById(taskId: number): ACTIVITYQUESTRESOURCE | undefined {
    const row = this.map[taskId];
    if (!row) console.error(`activity task ${taskId} has no row`);
    return row;
  }
  /** Always the same record for one task. */
  GetTaskDataById(taskId: number): ActivityQuestData | undefined {
    const row = this.getMapById(taskId);
    // Only this map makes records shared. sortedQuests builds new ones with ActivityQuestData.of,
    // so a state set on those does not show up here.
    if (row && !this.quests.has(taskId)) this.quests.set(taskId, ActivityQuestData.of(row));
    return this.quests.get(taskId);
  }
}
