/*
 * Looks up a row of the ACCESSRESOURCE table by its id, fetching the table anew on each call.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Ways to get something. */
export class AccessCfgObj {
  static get ins() {
    return single(AccessCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('ACCESSRESOURCE');
  }

  GetCfg(id: number) {
    return this.map[id];
  }
}
