import { UIOperUtil } from 'com/utils/UIOperUtil';
import { UIManager } from 'com/f1/ui/UIManager';
import { EventDispatcher, single, pending } from 'engine';

/** Raises "MYTEAM" and "MYTEAM_MAINNUM". */
export class AllianceMassControl extends EventDispatcher {
  static get ins() {
    return single(AllianceMassControl);
  }

  openMainPanel() {
    if (UIOperUtil.checkOpen(31007, true)) UIManager.ins.openModuleByName('sub.alliance.view.AllianceMassMainPanel');
  }
  openTeamDetailPanel(): void {
    return pending('AllianceMassControl.openTeamDetailPanel');
  }
  openTeamListPanel(): void {
    return pending('AllianceMassControl.openTeamListPanel');
  }
  closeMainPanel() {
    UIManager.ins.closeModuleByName('sub.alliance.view.AllianceMassMainPanel');
  }
}
