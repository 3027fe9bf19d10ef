import { pending, single } from 'engine';

export class HiddenWeaponControl {
  static get ins() {
    return single(HiddenWeaponControl);
  }

  openHiddenWeaponPanel(_page = 0): void {
    return pending('HiddenWeaponControl.openHiddenWeaponPanel');
  }
}
