import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { BONESTARRESOURCE } from 'ResourceSystem/csv';
import { findRow } from 'ResourceSystem/data/rows';

/** Soul bones. */
export class BoneEquipCfgObj {
  static get ins() {
    return single(BoneEquipCfgObj);
  }

  /** Only one kind of bone has stars. */
  getStarCfg(_boneId: number, star: number): BONESTARRESOURCE | undefined {
    return findRow(CfgManager.getConfigMap('BONESTARRESOURCE'), (row) => row.star === star);
  }
}
