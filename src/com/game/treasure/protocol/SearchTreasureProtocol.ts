import { OpenRequests } from 'com/common/connect/OpenRequests';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { SearchTreasureModel } from 'com/game/treasure/model/SearchTreasureModel';
import { CM_TreasureEvaluationLottery } from 'com/zkProtocol/treasureevaluation';

export class SearchTreasureProtocol extends BaseProtocol {
  /**
   * Searches once. Before the server has told of a running search there is nothing to ask for. After a free search
   * nobody knows that the next one costs something until the answer has come.
   */
  reqSearchTreasure() {
    const search = SearchTreasureModel.ins.saveData;
    const isFreeTaken = search?.isFreeTime && OpenRequests.ins.has(CM_TreasureEvaluationLottery);
    if (search && !isFreeTaken) this.request(CM_TreasureEvaluationLottery, { activityId: search.activityId });
  }
}
