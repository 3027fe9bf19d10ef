export class GuardActivityEvent {
  static readonly HAS_IDLE_GUARD_CHANGE = 'HAS_IDLE_GUARD_CHANGE';
  static readonly DISPATCH_REWARD_RED_CHANGE = 'DISPATCH_REWARD_RED_CHANGE';
  /** Only screens raise it. */
  static readonly UP_TURNPLATEACT_TAB = 'UP_TURNPLATEACT_TAB';
}
