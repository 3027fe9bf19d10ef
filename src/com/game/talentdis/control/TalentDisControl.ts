import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class TalentDisControl {
  static get ins() {
    return single(TalentDisControl);
  }

  openMainV() {
    UIManager.ins.openModuleByName('sub.talentdis.view.TalentdisMainV');
  }

  checkTaskRed(): boolean {
    return pending('TalentDisControl.checkTaskRed') ?? false;
  }

  checkSubRed(): boolean {
    return pending('TalentDisControl.checkSubRed') ?? false;
  }

  checkGiftRed(): boolean {
    return pending('TalentDisControl.checkGiftRed') ?? false;
  }
}
