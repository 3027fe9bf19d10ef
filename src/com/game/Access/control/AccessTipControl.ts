/*
 * Opens and closes the access panel by its module name, handing the caller's data to the panel's
 * SetData or SetParams.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

const ACCESS = 'sub.access.view.AccessPanel';

/** The screen that lists the ways to get something. */
export class AccessTipControl {
  static get ins() {
    return single(AccessTipControl);
  }

  openPanel(data: unknown) {
    UIManager.ins.openModuleByName(ACCESS, 'SetData', data);
  }
  /**
   * Arguments left out reach SetParams as empty strings.
   */
  openPanelByParams(a: unknown = '', b: unknown = '') {
    UIManager.ins.openModuleByName(ACCESS, 'SetParams', a, b);
  }
  closePanel() {
    UIManager.ins.closeModuleByName(ACCESS);
  }
}
