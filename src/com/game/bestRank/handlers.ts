/*
 * Passes the two incoming messages to BestRankModel, which stores the current board but only
 * forwards the past seasons as an event, keeping no copy.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_BestLastRankInfo, SM_BestRankInfo } from 'com/zkProtocol/bestrank';
import { BestRankModel } from './model/BestRankModel';

export class SM_BestRankInfoHandler extends BaseHandler<SM_BestRankInfo> {
  override action() {
    BestRankModel.ins.initInfo(this.message);
  }
}

export class SM_BestLastRankInfoHandler extends BaseHandler<SM_BestLastRankInfo> {
  override action() {
    BestRankModel.ins.event('UPDATE_LAST', this.message);
  }
}
