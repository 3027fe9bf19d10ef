import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_PlayerRank } from 'com/zkProtocol/rank';

export class RankProtocol extends BaseProtocol {
  /** Asks for the positions from `begin` to `end`. */
  reqPlayerRank(rankType: number, begin: number, end: number) {
    this.request(CM_PlayerRank, { rankType, begin, end });
  }
}
