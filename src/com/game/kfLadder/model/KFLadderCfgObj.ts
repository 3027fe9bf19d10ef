import type {
  LADDERDISTRICTRESOURCE,
  LADDERPOINTSRESOURCE,
  LADDERRANKSRESOURCE,
  LADDERSEASONRESOURCE,
  LADDERTOURNAMENTRESOURCE,
} from 'ResourceSystem/csv';
import { findRow, rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The ladder's tiers, seasons, rewards and platform names. */
export class KFLadderCfgObj {
  static get ins() {
    return single(KFLadderCfgObj);
  }

  private get points() {
    return CfgManager.getConfigMap('LADDERPOINTSRESOURCE');
  }
  private get ranks() {
    return CfgManager.getConfigMap('LADDERRANKSRESOURCE');
  }
  private get localRanks() {
    return CfgManager.getConfigMap('LADDERDISTRICTRESOURCE');
  }
  private get tiers() {
    return CfgManager.getConfigMap('LADDERTOURNAMENTRESOURCE');
  }

  getPointsById(id: number): LADDERPOINTSRESOURCE | undefined {
    return this.points[id];
  }
  getPointsList(): LADDERPOINTSRESOURCE[] {
    return rowsOf(this.points);
  }
  getRankById(id: number): LADDERRANKSRESOURCE | undefined {
    return this.ranks[id];
  }
  getRankList(): LADDERRANKSRESOURCE[] {
    return rowsOf(this.ranks);
  }
  getMyRankById(id: number): LADDERDISTRICTRESOURCE | undefined {
    return this.localRanks[id];
  }
  getMyRankList(): LADDERDISTRICTRESOURCE[] {
    return rowsOf(this.localRanks);
  }
  getTournamentById(id: number): LADDERTOURNAMENTRESOURCE | undefined {
    return this.tiers[id];
  }
  getTournamentList(): LADDERTOURNAMENTRESOURCE[] {
    return rowsOf(this.tiers);
  }

  getSeasonById(id: number): LADDERSEASONRESOURCE | undefined {
    return CfgManager.getConfigMap('LADDERSEASONRESOURCE')[id];
  }
  getPlatNameById(platformId: string): string {
    if (!platformId) return '';
    return findRow(CfgManager.getConfigMap('LADDERFLATRESOURCE'), ({ pId }) => pId === platformId)?.name ?? '';
  }
}
