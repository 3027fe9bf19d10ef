import { pending, single } from 'engine';

export class MainBottomControl {
  static get ins() {
    return single(MainBottomControl);
  }

  open(): void {
    return pending('MainBottomControl.open');
  }
}
