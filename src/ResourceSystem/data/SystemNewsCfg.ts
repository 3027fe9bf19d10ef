/*
 * Gives the template of a news item by its id, or undefined for an unknown one.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Templates of system news. */
export class SystemNewsCfg {
  static get ins() {
    return single(SystemNewsCfg);
  }

  get map() {
    return CfgManager.getConfigMap('SYSTEMNEWSRESOURCE');
  }

  getNewsCfgById(id: number) {
    return this.map[id];
  }
}
