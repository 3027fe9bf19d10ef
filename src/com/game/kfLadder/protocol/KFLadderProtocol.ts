import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { UserObj } from 'com/game/model/UserObj';
import * as wire from 'com/zkProtocol/ladder';
import { single } from 'engine';

export class KFLadderProtocol extends BaseProtocol {
  static get ins() {
    return single(KFLadderProtocol);
  }

  toLadderMatch(type: number) {
    this.request(wire.CM_CrossLadderMatch, { type, serverName: UserObj.ins.serverName });
  }
  getBattleReport() {
    this.request(wire.CM_CrossLadderBattleReport);
  }
  toDrawReward(id: number) {
    this.request(wire.CM_CrossLadderDrawReward, { id });
  }
  reqBuyTimes() {
    this.request(wire.CM_CrossLadderBuyTime);
  }
  reqCrossLaddeExtraBuy(type: number, num: number) {
    this.request(wire.CM_CrossLaddeExtraBuy, { type, num });
  }

  getLadderRankInfo() {
    this.request(wire.CM_GetCrossLadderRankInfo);
  }
  getWholeRank(startIndex: number, endIndex: number) {
    this.request(wire.CM_CrossLaddeWholeRank, { startIndex, endIndex });
  }
  getLastSeasonRank(startIndex: number, endIndex: number) {
    this.request(wire.CM_CrossLadderLastSeasonRank, { startIndex, endIndex });
  }
  reqSeasonStage() {
    this.request(wire.CM_CrossLadderSeasonRank);
  }
  ReqReportLog() {
    this.request(wire.CM_CrossLadderReportLog);
  }
}
