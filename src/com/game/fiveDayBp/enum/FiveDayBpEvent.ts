/** Raised on `FiveDayBpControl`. */
export class FiveDayBpEvent {
  static readonly ON_BP_INFO_CHANGE = 'ON_BP_INFO_CHANGE';
  /** With the result of the dig. */
  static readonly ON_USE_BP_ITEM_RESULT = 'ON_USE_BP_ITEM_RESULT';
  /** Only the screens raise it. */
  static readonly CHANGE_TAB = 'CHANGE_TAB';
}
