import { pending, single } from 'engine';

export class BlessedLandControl {
  static get ins() {
    return single(BlessedLandControl);
  }

  openBlessedLandMainPanel(): void {
    return pending('BlessedLandControl.openBlessedLandMainPanel');
  }
}
