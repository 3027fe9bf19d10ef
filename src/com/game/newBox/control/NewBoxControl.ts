import { pending, single } from 'engine';

export class NewBoxControl {
  static get ins() {
    return single(NewBoxControl);
  }

  /** Puts the box panel on the main screen, or takes it away. */
  checkTopShow(): void {
    return pending('NewBoxControl.checkTopShow');
  }
}
