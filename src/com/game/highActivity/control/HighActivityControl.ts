/*
 * Opens the main panel of the high event by its module name, without arguments.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class HighActivityControl {
  static get ins() {
    return single(HighActivityControl);
  }

  openHighActivityMainPanel() {
    UIManager.ins.openModuleByName('sub.highActivity.view.HighActivityMainPanel');
  }
}
