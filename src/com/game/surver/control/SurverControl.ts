import { pending, single } from 'engine';

export class SurverControl {
  static get ins() {
    return single(SurverControl);
  }

  openSurverPanel(): void {
    return pending('SurverControl.openSurverPanel');
  }
}
