/*
 * Gives the row of a summoned unit by its id, or undefined if there is none.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Summoned units and their skills. */
export class SummonCfgObj {
  static get ins() {
    return single(SummonCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('SUMMONRESOURCE');
  }

  GetCfg(id: number) {
    return this.map[id];
  }
}
