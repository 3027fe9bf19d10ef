/*
 * Opens the main panel of the loop party by its module name.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class LoopPartyControl {
  static get ins() {
    return single(LoopPartyControl);
  }

  openLoopPartyMainPanel() {
    UIManager.ins.openModuleByName('sub.loopParty.view.LoopPartyMainPanel');
  }
}
