import type { BaseTaskVO, UpdateTaskVO } from 'com/zkProtocol/modeltask';

export const TaskStatus = { IN_PROGRESS: 1, CLAIMABLE: 2, TAKEN: 3 } as const;

/** The changed tasks of one module. */
export type TaskUpdate = Pick<UpdateTaskVO, 'moduleId' | 'tasks'>;

export function hasClaimableTask(tasks: readonly BaseTaskVO[]): boolean {
  return tasks.some(({ taskStatus }) => taskStatus === TaskStatus.CLAIMABLE);
}

/** Lists show the heavier tasks first. */
export function sortWeight(status: number): number {
  if (status === TaskStatus.CLAIMABLE) return 3;
  return status === TaskStatus.IN_PROGRESS ? 2 : 1;
}

/** Puts each update in the place of the task with its id. Gives the updates that have no place. */
export function replaceTasks(tasks: BaseTaskVO[], updates: readonly BaseTaskVO[]): BaseTaskVO[] {
  return updates.filter((update) => {
    const place = tasks.findIndex(({ id }) => id === update.id);
    if (place >= 0) tasks[place] = update;
    return place < 0;
  });
}

/** The same, but new tasks are appended. */
export function mergeTasks(tasks: BaseTaskVO[], updates: readonly BaseTaskVO[]) {
  for (const update of updates) tasks.push(...replaceTasks(tasks, [update]));
}
