/*
 * Sends the requests for the board of the best, for a like and for past holders. The methods
 * return nothing, so results have to be picked up from the incoming messages.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { CM_BestRankInfo, CM_BestRankLike, CM_ReqBestLastRankInfo } from 'com/zkProtocol/bestrank';
import { single } from 'engine';

export class BestRankProtocol extends BaseProtocol {
  static get ins() {
    return single(BestRankProtocol);
  }

  tosBestRankInfo() {
    this.request(CM_BestRankInfo);
  }
  tosBestRankLike(playerId: long, serverId: number, configId: number) {
    // The config id names the liked entry, the player and server its holder.
    this.request(CM_BestRankLike, { configId, playerId, serverId });
  }
  /** Asks who held an entry in past seasons. */
  tosReqBestLastRankInfo(configId: number) {
    this.request(CM_ReqBestLastRankInfo, { configId });
  }
}
