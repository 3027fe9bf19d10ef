/*
 * Gives the row of a sound event by its id, or undefined if the table has none.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** When sounds play, and how. */
export class SoundeventresourceCfgObj {
  static get ins() {
    return single(SoundeventresourceCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('SOUNDEVENTRESOURCE');
  }

  getElement(id: number) {
    return this.map[id];
  }
}
