import { pending, single } from 'engine';

export class MainPopBtnControl {
  static get ins() {
    return single(MainPopBtnControl);
  }

  open(_functionId: number): void {
    return pending('MainPopBtnControl.open');
  }
}
