/** Raised on `GoalActivityControl`. */
export class GoalActivityEvent {
  static readonly ON_INFO_CHANGE = 'ON_INFO_CHANGE';
  /** For the screens among themselves. */
  static readonly JUMP_TO = 'JUMP_TO';
}
