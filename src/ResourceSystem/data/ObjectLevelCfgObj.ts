/*
 * Gives the row of OBJECTLEVELRESOURCE whose key is the level, or undefined where the table has
 * none.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Base values of units by level. */
export class ObjectLevelCfgObj {
  static get ins() {
    return single(ObjectLevelCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('OBJECTLEVELRESOURCE');
  }

  getCfgByLevel(level: number) {
    return this.map[level];
  }
}
