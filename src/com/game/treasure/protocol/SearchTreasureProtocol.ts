import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { SearchTreasureModel } from 'com/game/treasure/model/SearchTreasureModel';
import { CM_TreasureEvaluationLottery } from 'com/zkProtocol/treasureevaluation';

export class SearchTreasureProtocol extends BaseProtocol {
  /** Searches once. Before the server has told of a running search there is nothing to ask for. */
  reqSearchTreasure() {
    const search = SearchTreasureModel.ins.saveData;
    if (search) this.request(CM_TreasureEvaluationLottery, { activityId: search.activityId }, search.isFreeTime);
  }
}
