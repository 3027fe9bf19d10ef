import { sortRows } from 'ResourceSystem/data/rows';
import type { BaseTaskVO } from 'com/zkProtocol/modeltask';
import { ActivityQuestCfgObj } from './ActivityQuestCfgObj';
import { ActivityQuestData } from './ActivityQuestData';
import { sortWeight } from './tasks';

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
    ({ status }) => -sortWeight(status),
    ({ cfg }) => cfg?.sort ?? 0,
  );
}

/** The same as the lines of a screen's list, each with its activity. */
export function questEntries(type: number, tasks: readonly BaseTaskVO[], moduleId: number) {
  return sortedQuests(tasks, moduleId).map((data) => ({ type, data }));
}
