import { UIManager } from 'com/f1/ui/UIManager';
import { EventDispatcher, single } from 'engine';
import { HorseProtocol } from './protocol/HorseProtocol';

/** Raises "ON_HORSE_INFO_CHANGE" when the rides or their red dot have changed. */
export class HorseControl extends EventDispatcher<'ON_HORSE_INFO_CHANGE'> {
  static get ins() {
    return single(HorseControl);
  }

  readonly protocol = new HorseProtocol();

  openMainPanel() {
    UIManager.ins.openModuleByName('sub.horse.view.HorseMainPanel');
  }
}
