/*
 * Reads stages, rewards and scores of the tug of war, each from its own table. The rules for
 * picking a stage's row and rewards stand in the shared helpers of stages, while scores are
 * searched here. The tables are fetched anew at each call.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { TUGOFWARREWARDRESOURCE, TUGOFWARSCORERESOURCE, TUGOFWARSTAGERESOURCE } from '../csv';
import { findRow, inRange, rowsOf, sortRows } from './rows';
import { rankReward, stageRewards, stageRow } from './stages';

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
    // Sorted by segment, so the result does not depend on the order of the table.
    return sortRows(rowsOf(this.stageMap), (row) => row.segmentId);
  }
  GetStageCfg(segmentId: number): TUGOFWARSTAGERESOURCE | undefined {
    return stageRow(this.stageMap, segmentId);
  }
  GetStageName(segmentId: number): string {
    return this.GetStageCfg(segmentId)?.name ?? '';
  }

  /**
   * Depends on the order of the table: rows of a segment that come after another segment's rows
   * are left out.
   */
  GetRewardByTypeAndSegment(rewardType: number, segmentId: number): TUGOFWARREWARDRESOURCE[] {
    return stageRewards(this.map, rewardType, segmentId);
  }
  GetRewardByTypeAndSegmentAndRank(
    rewardType: number,
    segmentId: number,
    rank: number,
  ): TUGOFWARREWARDRESOURCE | undefined {
    return rankReward(this.map, rewardType, segmentId, rank);
  }
  /**
   * Both the segment and the range of ranks must fit, as ranks begin again in each segment.
   */
  GetCfgByScore(segmentId: number, rank: number): TUGOFWARSCORERESOURCE | undefined {
    return findRow(this.scoreMap, (row) => row.segmentId === segmentId && inRange(row.rank, rank));
  }
}
