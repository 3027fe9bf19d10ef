/*
 * Opens and closes the screens of the sign-in pass through `UIManager`. The main panel's name is
 * one constant, so opening and closing address the same module.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

const SCREEN = 'sub.signWarorder.view.SignWarorderPanel';

export class SignWarorderController {
  static get ins() {
    return single(SignWarorderController);
  }

  openSignWarorder() {
    UIManager.ins.openModuleByName(SCREEN);
  }
  closeSignWarorder() {
    UIManager.ins.closeModuleByName(SCREEN);
  }
  /** The values pass from one screen to the other. */
  openSignPreview(...values: [unknown, unknown, unknown, unknown]) {
    // `values` goes on as one array, in the order given.
    UIManager.ins.openModuleByName('sub.signWarorder.view.SignWarorderPreviewPanel', 'SetData', values);
  }
}
