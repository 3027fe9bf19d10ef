import { EventDispatcher, pending, single } from 'engine';

/** The main screen. */
export class MainTopControl extends EventDispatcher {
  static get ins() {
    return single(MainTopControl);
  }

  /** Null until the main screen opens. */
  mainTopBox: { showAndhideMainEff(isShown: boolean): void } | null = null;

  /** Shows or hides the frame: top, bottom and menus. */
  hideTop(_isShown: boolean): void {
    return pending('MainTopControl.hideTop');
  }
}
