/** Task modules. */
export class ActivityQuestType {
  static readonly Celebraty_OpenServer = 14;
}

/** Empty: the states of a task are in `TaskStatus`. */
export class ActivityTaskStatus {}
