/*
 * Gives the row of a sound by its id, or undefined for an unknown one.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Sound files. */
export class SoundresourceCfgObj {
  static get ins() {
    return single(SoundresourceCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('SOUNDRESOURCE');
  }

  getElement(id: number) {
    return this.map[id];
  }
}
