import { UIManager } from 'com/f1/ui/UIManager';
import { type Handler, pending, single } from 'engine';

export class GlazedPagodaControl {
  static get ins() {
    return single(GlazedPagodaControl);
  }

  openMainPanel(_tab = -1): void {
    return pending('GlazedPagodaControl.openMainPanel');
  }
  /** The effect screen runs the callback when its effect is over. */
  openDouKaiEffPanel(done: Handler) {
    UIManager.ins.openModuleByName('sub.glazedPagoda.GlazedPagodaEffectPanel', '', done);
  }
}
