import { pending, single } from 'engine';

export class GuardControl {
  static get ins() {
    return single(GuardControl);
  }

  openGuardPanel(): void {
    return pending('GuardControl.openGuardPanel');
  }
  openGuardCallView(): void {
    return pending('GuardControl.openGuardCallView');
  }

  checkGuardUpgradeOrUpStarRed(): boolean {
    return pending('GuardControl.checkGuardUpgradeOrUpStarRed') ?? false;
  }

  checkGuardUpgradeRed(): boolean {
    return pending('GuardControl.checkGuardUpgradeRed') ?? false;
  }
}
