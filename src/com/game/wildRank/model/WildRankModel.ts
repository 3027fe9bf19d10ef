import { MapresourceCfgObj } from 'ResourceSystem/data/MapresourceCfgObj';
import type { PlayerRankVo } from 'com/zkProtocol/rank';
import { EventDispatcher, single } from 'engine';

/** Who has come farthest on the road. */
export class WildRankModel extends EventDispatcher<'UPDATE_RANK'> {
  static get ins() {
    return single(WildRankModel);
  }

  static getMapNameById(mapId: number): string {
    return MapresourceCfgObj.ins.getElement(mapId)?.corresponding ?? '';
  }

  rankList: PlayerRankVo[] = [];
  selfVo: PlayerRankVo | null = null;

  updateRankData({ rankList, ownerRank }: { rankList: readonly PlayerRankVo[]; ownerRank: PlayerRankVo | null }) {
    this.rankList = [...rankList];
    this.selfVo = ownerRank;
    this.event('UPDATE_RANK');
  }

  getRankAry(): PlayerRankVo[] {
    return [...this.rankList];
  }
  getSelfVo(): PlayerRankVo | null {
    return this.selfVo;
  }
}
