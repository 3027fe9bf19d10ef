import { EventDispatcher, single } from 'engine';

/** Raises "UPDATE_INFO". */
export class DisguiseControl extends EventDispatcher {
  static get ins() {
    return single(DisguiseControl);
  }
}
