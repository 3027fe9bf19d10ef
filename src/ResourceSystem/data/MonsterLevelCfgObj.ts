/*
 * Gives the base values for a monster level. The level itself is the key of the table, so no
 * search is needed.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Base values of monsters by level. */
export class MonsterLevelCfgObj {
  static get ins() {
    return single(MonsterLevelCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('MONSTERLEVELRESOURCE');
  }

  GetCfgByLevel(level: number) {
    return this.map[level];
  }
}
