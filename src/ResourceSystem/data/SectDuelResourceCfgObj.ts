import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import { findRow, inRange } from './rows';

/** Rewards of sect duels by the number of duels fought. */
export class SectDuelResourceCfgObj {
  static get ins() {
    return single(SectDuelResourceCfgObj);
  }

  get sectDuelResource() {
    return CfgManager.getConfigMap('SECTDUELRESOURCE');
  }

  getCfgByTimes(count: number) {
    return findRow(this.sectDuelResource, (row) => inRange(row.times, count));
  }
}
