import type { FISHKINDRESOURCE } from 'ResourceSystem/csv';
import { filterRows, sortRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** What can be caught. */
export class FishKindResourceCfg {
  static get ins() {
    return single(FishKindResourceCfg);
  }

  get map() {
    return CfgManager.getConfigMap('FISHKINDRESOURCE');
  }

  getCfg(id: number): FISHKINDRESOURCE | undefined {
    return this.map[id];
  }
  getCfgsByType(type: number): FISHKINDRESOURCE[] {
    const kinds = filterRows(this.map, (row) => row.type === type);
    return sortRows(
      kinds,
      (row) => row.star,
      (row) => row.id,
    );
  }
}
