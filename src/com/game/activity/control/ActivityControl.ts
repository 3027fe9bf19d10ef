import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class ActivityControl {
  static get ins() {
    return single(ActivityControl);
  }

  sendOpenActivity(_activityId: number): void {
    return pending('ActivityControl.sendOpenActivity');
  }
  /** Claims a reward of an activity by its number. */
  sendActivityReward(_activityId: number, _index: number): void {
    return pending('ActivityControl.sendActivityReward');
  }
  openGuardActivityMainPanel() {
    UIManager.ins.openModuleByName('sub.guardActivity.view.GuardActivityMainPanel');
  }
  updateGuardActivityMainPanel() {
    UIManager.ins.upModuleData('sub.guardActivity.view.GuardActivityMainPanel', 'refresh');
  }
}
