/*
 * Opens and closes one help panel by its module name and hands it the text, title, colour and
 * sizes.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { Lan } from 'com/lan/Lan';
import { single } from 'engine';

const HELP = 'sub.help.view.HelpDescPanel';

/** The help text behind every help button. */
export class HelpCtrl {
  static get ins() {
    return single(HelpCtrl);
  }

  showDescPanel(text: string, title = '', color = '#FFFFFF', size = 10, width = 500) {
    // An empty title also gets the default heading, because || treats '' as missing.
    UIManager.ins.openModuleByName(HELP, 'setData', text, title || Lan.getLan(10008), color, size, width);
  }

  closePanel() {
    UIManager.ins.closeModuleByName(HELP);
  }
}
