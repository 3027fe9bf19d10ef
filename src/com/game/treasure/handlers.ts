/*
 * Passes the server's two answers to the shared model: the info replaces the running search, while
 * the lottery answer changes that search in place if there is one.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_TreasureEvaluationInfo, SM_TreasureEvaluationLottery } from 'com/zkProtocol/treasureevaluation';
import { SearchTreasureModel } from './model/SearchTreasureModel';

export class SearchTreasureHandler extends BaseHandler<SM_TreasureEvaluationInfo> {
  override action() {
    SearchTreasureModel.ins.initTreasureData(this.message);
  }
}

export class UpdateSearchTreasureHandler extends BaseHandler<SM_TreasureEvaluationLottery> {
  override action() {
    SearchTreasureModel.ins.updateTreasureData(this.message);
  }
}
