import { pending, single } from 'engine';

export class HiddenWeaponLotteryControl {
  static get ins() {
    return single(HiddenWeaponLotteryControl);
  }

  constructor() {
    pending('HiddenWeaponLotteryControl');
  }
}
