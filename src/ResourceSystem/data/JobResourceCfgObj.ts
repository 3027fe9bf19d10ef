/*
 * Gives rows of the JOBRESOURCE table by id; an unknown id gives undefined.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The jobs of players. */
export class JobResourceCfgObj {
  static get ins() {
    return single(JobResourceCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('JOBRESOURCE');
  }

  getDataById(id: number) {
    return this.map[id];
  }
}
