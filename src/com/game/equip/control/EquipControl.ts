import { pending, single } from 'engine';

export class EquipControl {
  static get ins() {
    return single(EquipControl);
  }

  /** Puts the equipment panel on the main screen, or takes it away. */
  checkTopShow(): void {
    return pending('EquipControl.checkTopShow');
  }
}
