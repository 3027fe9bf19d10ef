import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { ELITEMONSTERRESOURCE } from 'ResourceSystem/csv';
import { groupRows } from 'ResourceSystem/data/rows';

export class EliteMonsterCfgObj {
  static get ins() {
    return single(EliteMonsterCfgObj);
  }

  private rowsByElite?: Map<number, ELITEMONSTERRESOURCE[]>;

  /** The first row of an elite monster. */
  getRes(eliteId: number): ELITEMONSTERRESOURCE | undefined {
    this.rowsByElite ??= groupRows(CfgManager.getConfigMap('ELITEMONSTERRESOURCE'), (row) => row.eliteId);
    return this.rowsByElite.get(eliteId)?.[0];
  }
}
