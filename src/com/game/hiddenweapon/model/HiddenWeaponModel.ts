import { pending, single } from 'engine';

export class HiddenWeaponModel {
  static get ins() {
    return single(HiddenWeaponModel);
  }

  /** How many hidden weapons the player has. */
  getActiveWeaponNum(): number {
    return pending('HiddenWeaponModel.getActiveWeaponNum') ?? 0;
  }
}
