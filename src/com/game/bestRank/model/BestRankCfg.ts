import type { BESTRANKRESOURCE } from 'ResourceSystem/csv';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The entries of the board of the best. */
export class BestRankCfg {
  static get ins() {
    return single(BestRankCfg);
  }

  get map() {
    return CfgManager.getConfigMap('BESTRANKRESOURCE');
  }
  getCfgById(id: number): BESTRANKRESOURCE | undefined {
    return this.map[id];
  }
  /** How many likes a player may give. */
  getMaxCons(): number {
    return ConfigCfgObj.ins.getContenIntById(106701);
  }
}
