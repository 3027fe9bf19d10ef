import { pending, single } from 'engine';

export class AllianceMobilizationControl {
  static get ins() {
    return single(AllianceMobilizationControl);
  }

  openAllianceMobilizationPanel(): void {
    return pending('AllianceMobilizationControl.openAllianceMobilizationPanel');
  }
  closeAllianceMobilizationPanel(): void {
    return pending('AllianceMobilizationControl.closeAllianceMobilizationPanel');
  }
}
