/*
 * Reached through `ins`; constructing it does nothing but pass its name to `pending`.
 */
import { pending, single } from 'engine';

export class ShakeEggRedMgr {
  static get ins() {
    return single(ShakeEggRedMgr);
  }

  constructor() {
    pending('ShakeEggRedMgr');
  }
}
