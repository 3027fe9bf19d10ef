import type { SM_TreasureEvaluationInfo } from 'com/zkProtocol/treasureevaluation';
import { pending, single } from 'engine';

export class SearchTreasureModel {
  static get ins() {
    return single(SearchTreasureModel);
  }

  /** The running search, once the server has told of it. */
  get saveData(): SM_TreasureEvaluationInfo | null {
    return pending('SearchTreasureModel.saveData') ?? null;
  }

  checkLotteryRedPoint(): boolean {
    return pending('SearchTreasureModel.checkLotteryRedPoint') ?? false;
  }

  checkGiftPackRedPoint(): boolean {
    return pending('SearchTreasureModel.checkGiftPackRedPoint') ?? false;
  }
}
