import { pending, single } from 'engine';

export class GlobalSoulTowerControl {
  static get ins() {
    return single(GlobalSoulTowerControl);
  }

  openResultView(_result: number): void {
    return pending('GlobalSoulTowerControl.openResultView');
  }
}
