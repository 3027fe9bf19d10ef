import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class GuardControl {
  static get ins() {
    return single(GuardControl);
  }

  openGuardPanel(): void {
    return pending('GuardControl.openGuardPanel');
  }
  openGuardInfoTips(item: unknown) {
    UIManager.ins.openModuleByName('sub.guard.viewNew.GuardInfoTips', '', item);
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
