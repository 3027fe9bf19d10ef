/*
 * Puts the server's treasure messages into `TreasurebowlModel`: a full map replaces the old one,
 * while an update adds or replaces a single treasure by its id.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_TerritoryTreasureInfo, SM_TerritoryTreasureUpdate } from 'com/zkProtocol/territorytreasure';
import { TreasurebowlModel } from './model/TreasurebowlModel';

export class SM_TerritoryTreasureInfoHandler extends BaseHandler<SM_TerritoryTreasureInfo> {
  override action() {
    // Set before the map, whose setter raises `UPDATE_TREASURE`, so that listeners find the new
    // time.
    TreasurebowlModel.ins.nextUpdateTimeSec = this.message.nextUpdateTime.toNumber() / 1000;
    TreasurebowlModel.ins.settreasureVOMap(this.message.treasureVOMap);
  }
}

export class SM_TerritoryTreasureUpdateHandler extends BaseHandler<SM_TerritoryTreasureUpdate> {
  override action() {
    if (this.message.treasureVO) TreasurebowlModel.ins.updateTreasureVO(this.message.treasureVO);
  }
}
