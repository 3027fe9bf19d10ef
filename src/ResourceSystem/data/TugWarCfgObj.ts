import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { TUGOFWARREWARDRESOURCE, TUGOFWARSTAGERESOURCE, TUGOFWARSCORERESOURCE } from '../csv';
import { findRow, inRange, rowsOf, sortRows } from './rows';

/** The stages of the tug of war, with their rewards and scores. */
export class TugWarCfgObj {
  static get ins() {
    return single(TugWarCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('TUGOFWARREWARDRESOURCE');
  }
  get stageMap() {
    return CfgManager.getConfigMap('TUGOFWARSTAGERESOURCE');
  }
  get scoreMap() {
    return CfgManager.getConfigMap('TUGOFWARSCORERESOURCE');
  }

  GetAllStageCfgs(): TUGOFWARSTAGERESOURCE[] {
    return sortRows(rowsOf(this.stageMap), (row) => row.segmentId);
  }
  GetStageCfg(segmentId: number): TUGOFWARSTAGERESOURCE | undefined {
    return findRow(this.stageMap, (row) => row.segmentId === segmentId);
  }
  GetStageName(segmentId: number): string {
    return this.GetStageCfg(segmentId)?.name ?? '';
  }

  /** The table goes from stage to stage: what stands behind a higher one does not count. */
  GetRewardByTypeAndSegment(rewardType: number, segmentId: number): TUGOFWARREWARDRESOURCE[] {
    const rows = rowsOf(this.map);
    const end = rows.findIndex((row) => row.segmentId > segmentId);
    const upToStage = end < 0 ? rows : rows.slice(0, end);
    return upToStage.filter((row) => row.rewardId === rewardType && row.segmentId === segmentId);
  }
  GetRewardByTypeAndSegmentAndRank(
    rewardType: number,
    segmentId: number,
    rank: number,
  ): TUGOFWARREWARDRESOURCE | undefined {
    const isOfStage = (row: TUGOFWARREWARDRESOURCE) => row.rewardId === rewardType && row.segmentId === segmentId;
    return findRow(this.map, (row) => isOfStage(row) && inRange(row.rank, rank));
  }
  GetCfgByScore(segmentId: number, rank: number): TUGOFWARSCORERESOURCE | undefined {
    return findRow(this.scoreMap, (row) => row.segmentId === segmentId && inRange(row.rank, rank));
  }
}
