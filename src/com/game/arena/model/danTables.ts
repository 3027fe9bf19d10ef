import type { DANRANKREWRESOURCE, DANRESOURCE, RANKARENADAYRESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';
import type { TableMap } from 'ResourceSystem/row';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** A table that the dan arena's screens read whole or by id. */
class DanTable<Row> {
  /** All rows in the order of their ids. */
  readonly arr: Row[];

  constructor(readonly map: TableMap<Row>) {
    this.arr = rowsOf(map);
  }

  getData(id: number): Row | undefined {
    return this.map[id];
  }
}

/** The grades. */
export class DanResourceCfgObj extends DanTable<DANRESOURCE> {
  static get ins() {
    return single(DanResourceCfgObj);
  }

  constructor() {
    super(CfgManager.getConfigMap('DANRESOURCE'));
  }
}

/** The season's rewards by rank. */
export class DanRankRewResourceCfgObj extends DanTable<DANRANKREWRESOURCE> {
  static get ins() {
    return single(DanRankRewResourceCfgObj);
  }

  constructor() {
    super(CfgManager.getConfigMap('DANRANKREWRESOURCE'));
  }
}

/** The day's rewards by rank. */
export class RankArenaDayResourceCfgObj extends DanTable<RANKARENADAYRESOURCE> {
  static get ins() {
    return single(RankArenaDayResourceCfgObj);
  }

  constructor() {
    super(CfgManager.getConfigMap('RANKARENADAYRESOURCE'));
  }
}
