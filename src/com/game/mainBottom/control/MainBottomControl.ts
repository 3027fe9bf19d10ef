import type { BaseBox } from 'com/f1/ui/BaseBox';
import { pending, single } from 'engine';

export class MainBottomControl {
  static get ins() {
    return single(MainBottomControl);
  }

  /** Null until the main screen opens. */
  mainBottomBox: BaseBox | null = null;

  open(): void {
    return pending('MainBottomControl.open');
  }
  hideBottom(_isShown: boolean): void {
    return pending('MainBottomControl.hideBottom');
  }
}
