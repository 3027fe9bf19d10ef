/*
 * Passes ranking messages on to `RankModel`. A page is stored there first, then given to the most
 * hero model if the type is one of its own, and the activity panel is updated last, when the new
 * rows are in place.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { ActivityControl } from 'com/game/activity/control/ActivityControl';
import { MostHeroControl } from 'com/game/mostHero/control/MostHeroControl';
import type { SM_PlayerRank, SM_PlayerRankUpdate } from 'com/zkProtocol/rank';
import { RankModel } from './model/RankModel';

export class SM_PlayerRankHandler extends BaseHandler<SM_PlayerRank> {
  override action() {
    const { rankType, begin, end, rankList, ownerRank } = this.message;
    // `SetRankData` reads the rank of each row, so null entries have to go first.
    const rows = rankList.filter((row) => row !== null);
    RankModel.ins.SetRankData(rankType, begin, end, rows, ownerRank);
    const { cfg, model } = MostHeroControl.ins;
    if (cfg.isMostHeroRank(rankType)) model.updateRank(this.message);
    ActivityControl.ins.updateGuardActivityMainPanel();
  }
}

export class SM_PlayerRankUpdateHandler extends BaseHandler<SM_PlayerRankUpdate> {
  override action() {
    RankModel.ins.OnRankSelfRankChanged(this.message.rankType, this.message.rank);
  }
}
