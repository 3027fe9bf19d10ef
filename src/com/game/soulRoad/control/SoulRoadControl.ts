import { pending, single } from 'engine';

export class SoulRoadControl {
  static get ins() {
    return single(SoulRoadControl);
  }

  openMainPanel(_page = 0): void {
    return pending('SoulRoadControl.openMainPanel');
  }
}
