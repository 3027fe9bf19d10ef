/*
 * Prepares the artifact tables once for lookup by id, by id and level, or by quality. The field
 * initialisers run from top to bottom, so the raw tables must stay above the lists made from them;
 * the constructor then fills attrMap.
 */
import type { ATTRIBUTEBONUSRESOURCE } from 'ResourceSystem/csv';
import { groupRows, indexRows, rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The artifacts, their levels, their draw, and what those of one quality give together. */
export class ArtifactCfgObj {
  static get ins() {
    return single(ArtifactCfgObj);
  }

  readonly artifacts = CfgManager.getConfigMap('ARTIFACTRESOURCE');
  private readonly draws = CfgManager.getConfigMap('ARTIFACTLOTTORYRESOURCE');
  /**
   * Level 5 of artifact 12 is found under the key 12_5; getArtifactUpdateObj has to build the same
   * key.
   */
  private readonly levels = indexRows(
    CfgManager.getConfigMap('ARTIFACTUPDATERESOURCE'),
    (row) => `${row.artifactId}_${row.level}`,
  );

  /** The screens may put a list in their own order here. */
  allArtifactLs = rowsOf(this.artifacts);
  readonly artifactLotteryLs = rowsOf(this.draws);
  /**
   * Maps each quality to itself, so that qualities shared by several artifacts appear once.
   */
  readonly artifactQualityMap = new Map(this.allArtifactLs.map(({ quality }) => [quality, quality]));
  /** Quality → summed level → bonus. */
  readonly attrMap = new Map<number, Map<number, ATTRIBUTEBONUSRESOURCE>>();

  constructor() {
    const bonuses = groupRows(CfgManager.getConfigMap('ATTRIBUTEBONUSRESOURCE'), ({ quality }) => quality);
    // Two steps: the rows are grouped by quality, then each group is indexed by level.
    for (const [quality, rows] of bonuses)
      this.attrMap.set(
        quality,
        indexRows(rows, ({ level }) => level),
      );
  }

  getArtifactObj(id: number) {
    return this.artifacts[id];
  }
  getArtifactUpdateObj(id: number, level: number) {
    // Gives undefined for a level without a row.
    return this.levels.get(`${id}_${level}`);
  }
  getArtifactLotteryObj(id: number) {
    return this.draws[id];
  }
  getAattrMapBuyQuality(quality: number) {
    return this.attrMap.get(quality);
  }
}
