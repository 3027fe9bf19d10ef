import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class WarorderController {
  static get ins() {
    return single(WarorderController);
  }

  openWarorder() {
    UIManager.ins.openModuleByName('sub.warorder.view.WarorderMainPanel');
  }

  checkRewardRed(): boolean {
    return pending('WarorderController.checkRewardRed') ?? false;
  }

  checkTaskRed(): boolean {
    return pending('WarorderController.checkTaskRed') ?? false;
  }

  checkGiftRed(): boolean {
    return pending('WarorderController.checkGiftRed') ?? false;
  }

  updateEntranceRed(): void {
    return pending('WarorderController.updateEntranceRed');
  }
}
