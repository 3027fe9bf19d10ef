import type { BaseTaskVO } from 'com/zkProtocol/modeltask';
import { sortRows } from 'ResourceSystem/data/rows';
import { ActivityQuestCfgObj } from './ActivityQuestCfgObj';
import { ActivityQuestData } from './ActivityQuestData';
import { TaskStatus } from './tasks';

/** What can be claimed first, then what is in progress, then what is taken. A task without a row is left out. */
export function sortedQuests(tasks: readonly BaseTaskVO[], moduleId: number): ActivityQuestData[] {
  const quests = tasks.flatMap((task) => {
    const row = ActivityQuestCfgObj.ins.getMapById(task.id);
    if (!row) return [];
    const quest = ActivityQuestData.of(row);
    quest.taskVo = task;
    quest.taskType = moduleId;
    return quest;
  });
  return sortRows(
    quests,
    ({ status }) => (status === TaskStatus.CLAIMABLE ? 0 : status),
    ({ cfg }) => cfg?.sort ?? 0,
  );
}
