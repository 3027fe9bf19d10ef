/*
 * Opens and closes the screen for attribute points by its module name, and keeps no state of its
 * own.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

const panel = 'sub.addPoint.view.AddPointPanel';

export class AddPointControl {
  static get ins() {
    return single(AddPointControl);
  }

  open() {
    UIManager.ins.openModuleByName(panel);
  }
  close() {
    UIManager.ins.closeModuleByName(panel);
  }
}
