/*
 * Gives single rows of the CONSUMERESOURCE table by id, asking CfgManager for the table on each
 * call.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** What items are spent on. */
export class ConsumeSourceCfgObj {
  static get ins() {
    return single(ConsumeSourceCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('CONSUMERESOURCE');
  }

  getDataById(id: number) {
    return this.map[id];
  }
}
