import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class EliteMonsterController {
  static get ins() {
    return single(EliteMonsterController);
  }

  openMainView(_page = 0): void {
    return pending('EliteMonsterController.openMainView');
  }
  openLotteryView() {
    UIManager.ins.openModuleByName('sub.elitemonster.view.EliteMonsterLotteryView');
  }
}
