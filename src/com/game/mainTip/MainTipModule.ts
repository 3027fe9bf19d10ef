import { EventDispatcher, single } from 'engine';

/** Made when the player enters the main screen, for the feature screens. */
export class MainTipModule extends EventDispatcher {
  static get ins() {
    return single(MainTipModule);
  }

  refreshSec = 0;
}
