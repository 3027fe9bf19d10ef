import type { NPCRESOURCE } from 'ResourceSystem/csv';
import { filterRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The figures that stand in the scene. */
export class NpcCfgObj {
  static get ins() {
    return single(NpcCfgObj);
  }

  getNpcs() {
    return CfgManager.getConfigMap('NPCRESOURCE');
  }
  getNpcById(id: number): NPCRESOURCE | undefined {
    return this.getNpcs()[id];
  }
  getNpcsByType(mapType: number): NPCRESOURCE[] {
    return filterRows(this.getNpcs(), (row) => row.mapType === mapType);
  }
}
