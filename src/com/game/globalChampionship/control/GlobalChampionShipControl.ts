import { pending, single } from 'engine';

export class GlobalChampionShipControl {
  static get ins() {
    return single(GlobalChampionShipControl);
  }

  openByRedTips(): void {
    return pending('GlobalChampionShipControl.openByRedTips');
  }
}
