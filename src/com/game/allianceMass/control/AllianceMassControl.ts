import { UIOperUtil } from 'com/utils/UIOperUtil';
import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class AllianceMassControl {
  static get ins() {
    return single(AllianceMassControl);
  }

  openMainPanel() {
    if (UIOperUtil.checkOpen(31007, true)) UIManager.ins.openModuleByName('sub.alliance.view.AllianceMassMainPanel');
  }
}
