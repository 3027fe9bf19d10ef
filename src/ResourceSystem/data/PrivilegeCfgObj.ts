/*
 * Gives the row of a privilege card by its id, or undefined for an unknown one.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Privilege cards. */
export class PrivilegeCfgObj {
  static get ins() {
    return single(PrivilegeCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('PRIVILEGERESOURCEE');
  }

  GetCfg(id: number) {
    return this.map[id];
  }
}
