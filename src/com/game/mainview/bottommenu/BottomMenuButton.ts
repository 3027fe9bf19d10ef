import { Zk_BottomMenuButtonUI } from 'com/ui/mainMenus';
import { ClassUtils, pending } from 'engine';
import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv/functions';

export class BottomMenuButton extends Zk_BottomMenuButtonUI {
  update(_row: BUTTONSORTRESOURCE): void {
    return pending('BottomMenuButton.update');
  }
  updateRed(): void {
    return pending('BottomMenuButton.updateRed');
  }
}

ClassUtils.register('com.game.mainview.bottommenu.BottomMenuButton', BottomMenuButton);
