/*
 * Holds a task list that is null until it is first set, and tells whether a task in it can be
 * claimed. Subclasses call apply and then fire their own event.
 */
import { hasClaimableTask, replaceTasks, type TaskUpdate } from 'com/game/activity/model/tasks';
import type { BaseTaskVO } from 'com/zkProtocol/modeltask';
import { EventDispatcher } from 'engine';

/** One of the event's two lists of tasks. */
export class QuirkyTaskList<Event extends string> extends EventDispatcher<Event> {
  tasks: BaseTaskVO[] | null = null;
  // Of the last update.
  moduleId = 0;
  updateTasks: BaseTaskVO[] | null = null;

  get canClaim(): boolean {
    return hasClaimableTask(this.tasks ?? []);
  }

  protected apply({ moduleId, tasks }: TaskUpdate) {
    this.moduleId = moduleId;
    this.updateTasks = tasks;
    // An update that comes before the full list is remembered in updateTasks, but does not start a
    // list.
    if (this.tasks) replaceTasks(this.tasks, tasks);
  }
}
