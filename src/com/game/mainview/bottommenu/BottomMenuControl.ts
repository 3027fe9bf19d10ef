import { pending, single } from 'engine';

export class BottomMenuControl {
  static get ins() {
    return single(BottomMenuControl);
  }

  get isOpen(): boolean {
    return pending('BottomMenuControl.isOpen') ?? false;
  }
  hideBottom(_isShown: boolean): void {
    return pending('BottomMenuControl.hideBottom');
  }
}
