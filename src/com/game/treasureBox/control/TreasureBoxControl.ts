import { pending, single } from 'engine';

export class TreasureBoxControl {
  static get ins() {
    return single(TreasureBoxControl);
  }

  get mainBoxInfo(): { level: number } | undefined {
    return pending('TreasureBoxControl.mainBoxInfo');
  }

  /** Boxes are being opened one after the other. */
  get isAutoOpen(): boolean {
    return pending('TreasureBoxControl.isAutoOpen') ?? false;
  }
  startAutoOpenBox(): void {
    return pending('TreasureBoxControl.startAutoOpenBox');
  }
  stopAutoOpenBox(_isNoticeShown = true): void {
    return pending('TreasureBoxControl.stopAutoOpenBox');
  }
}
