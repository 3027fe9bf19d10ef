import { UIManager } from 'com/f1/ui/UIManager';
import { EventDispatcher, single } from 'engine';

/** Raises "ON_HORSE_INFO_CHANGE". */
export class HorseControl extends EventDispatcher {
  static get ins() {
    return single(HorseControl);
  }

  openMainPanel() {
    UIManager.ins.openModuleByName('sub.horse.view.HorseMainPanel');
  }
}
