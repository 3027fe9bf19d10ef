/** Values that the widgets share. */
export class Styles {
  /** Milliseconds before a held arrow of a scroll bar starts to repeat. */
  static scrollBarDelayTime = 500;
}
