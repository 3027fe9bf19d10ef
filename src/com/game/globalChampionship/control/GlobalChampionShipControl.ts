import { pending, single } from 'engine';

export class GlobalChampionShipControl {
  static get ins() {
    return single(GlobalChampionShipControl);
  }

  readonly model = {
    get hasQualification(): boolean {
      return pending('GlobalChampionShipModel.hasQualification') ?? false;
    },
  };

  setRed(): void {
    return pending('GlobalChampionShipControl.setRed');
  }
  callLaterSetRed(): void {
    return pending('GlobalChampionShipControl.callLaterSetRed');
  }
  openByRedTips(): void {
    return pending('GlobalChampionShipControl.openByRedTips');
  }
}
