import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import { findRow } from 'ResourceSystem/data/rows';

/** The champion arena. */
export class ArenaNewCfgObj {
  static get ins() {
    return single(ArenaNewCfgObj);
  }

  GetStageNameById(stageId: number): string {
    return findRow(CfgManager.getConfigMap('CHAMPIONSTAGERESOURCE'), (row) => row.segmentId === stageId)?.name ?? '';
  }
}
