import type { ELEMENTLEVELRESOURCE } from 'ResourceSystem/csv';
import { eachRow, groupRows, rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The element spirits, their levels, chapters and travels. */
export class ElementCfgObj {
  static get ins() {
    return single(ElementCfgObj);
  }

  readonly elements = CfgManager.getConfigMap('ELEMENTRESOURCE');
  private readonly levels = CfgManager.getConfigMap('ELEMENTLEVELRESOURCE');
  private readonly chapters = CfgManager.getConfigMap('ELEMENTTRAINRESOURCE');

  readonly allAttrTypes: readonly string[];
  maxStage = 0;
  /** Stage → the level that reaches it. */
  readonly stageMinLevelCfg = new Map<number, ELEMENTLEVELRESOURCE>();
  /** Element → its chapters. */
  readonly elementTrainCfgs = groupRows(this.chapters, ({ elementId }) => elementId);

  constructor() {
    const types = new Set(rowsOf(this.elements).map(({ attr1Type }) => attr1Type));
    eachRow(this.levels, (row) => {
      if (row.levelAttrs[0]) types.add(row.levelAttrs[0].type);
      if (row.stageUp <= this.maxStage) return;
      this.maxStage = row.stageUp;
      this.stageMinLevelCfg.set(row.stageUp, row);
    });
    this.allAttrTypes = [...types];
  }

  getBaseCfg(id: number) {
    return this.elements[id];
  }
  getLevelRes(level: number) {
    return this.levels[level];
  }
  getTrainCfg(id: number) {
    return this.chapters[id];
  }
  getPosCfg(id: number) {
    return CfgManager.getConfigMap('ELEMENTEXPLOREPOSITIONRESOURCE')[id];
  }
  getRewardCfg(id: number) {
    return CfgManager.getConfigMap('ELEMENTEXPLOREREWARDRESOURCE')[id];
  }
}
