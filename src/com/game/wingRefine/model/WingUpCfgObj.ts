import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { WINGUPRESOURCE } from 'ResourceSystem/csv';
import { findRow } from 'ResourceSystem/data/rows';

/** The looks of the wings. */
export class WingUpCfgObj {
  static get ins() {
    return single(WingUpCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('WINGUPRESOURCE');
  }

  GetWingUpResByWingIdAndStage(wingId: number, stage: number): WINGUPRESOURCE | undefined {
    return findRow(this.map, (row) => row.wingId === wingId && row.stage === stage);
  }
}
