import type { WINGUPRESOURCE } from 'ResourceSystem/csv';
import { filterRows, indexRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The looks of the wings. */
export class WingUpCfgObj {
  static get ins() {
    return single(WingUpCfgObj);
  }

  readonly map = CfgManager.getConfigMap('WINGUPRESOURCE');
  readonly firstStage = 1;
  /** The designs. */
  readonly allFirstStageArr = filterRows(this.map, ({ stage }) => stage === this.firstStage).map((row) => row.wingId);
  private readonly looks = indexRows(this.map, ({ wingId, stage }) => `${wingId}_${stage}`);

  GetWingUpResByWingIdAndStage(wingId: number, stage: number): WINGUPRESOURCE | undefined {
    return this.looks.get(`${wingId}_${stage}`);
  }
}
