import { pending, single } from 'engine';

export class GameMenuControl {
  static get ins() {
    return single(GameMenuControl);
  }

  open(): void {
    return pending('GameMenuControl.open');
  }
}
