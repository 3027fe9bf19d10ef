/*
 * Gives rows of the EFFECTSHOWRESOURCE table by id, through a getter that asks CfgManager for the
 * table each time.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** How effects look in battles. */
export class EffectShowCfgObj {
  static get ins() {
    return single(EffectShowCfgObj);
  }

  get EffectShowResource() {
    return CfgManager.getConfigMap('EFFECTSHOWRESOURCE');
  }

  GetCfgById(id: number) {
    return this.EffectShowResource[id];
  }
}
