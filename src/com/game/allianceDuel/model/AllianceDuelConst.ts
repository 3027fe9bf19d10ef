/** The phases of the duel between alliances, and the event of its control. */
export class AllianceDuelConst {
  static readonly ON_INFO_UPDATE = 'ON_INFO_UPDATE';

  /** No schedule is known. */
  static readonly STATE_NONE = 0;
  static readonly STATE_SIGN_UP = 1;
  static readonly STATE_MATCH = 2;
  static readonly STATE_FIGHT = 3;
  static readonly STATE_END_SHOW = 4;
  /** The sign-up is not open yet. */
  static readonly STATE_BEGIN_SIGN_UP = 10;
  /** The duel is over. */
  static readonly STATE_NEXT_SIGN_UP = 11;
}
