/*
 * Opens the horse panel. Unlike the HorseControl one folder up, it raises no events.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class HorseControl {
  static get ins() {
    return single(HorseControl);
  }

  openMainPanel() {
    UIManager.ins.openModuleByName('sub.horse.view.HorseMainPanel');
  }
}
