/*
 * Gives the row of a battlefield by its id, or undefined if the table has none.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Battlefields. */
export class RoundMapCfgObj {
  static get ins() {
    return single(RoundMapCfgObj);
  }

  get RoundMapResource() {
    return CfgManager.getConfigMap('ROUNDMAPRESOURCE');
  }

  GetCfgById(id: number) {
    return this.RoundMapResource[id];
  }
}
