import { type Box, single } from 'engine';

export class BottomBtnControl {
  static get ins() {
    return single(BottomBtnControl);
  }

  /** Where its buttons stand; the main screen gives it. */
  view: Box | null = null;
}
