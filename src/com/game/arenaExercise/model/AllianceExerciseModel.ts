import { EventDispatcher, pending, single } from 'engine';

/** Raises "UPDATA_INFO". */
export class AllianceExerciseModel extends EventDispatcher {
  static get ins() {
    return single(AllianceExerciseModel);
  }

  checkChallengeRed(): boolean {
    return pending('AllianceExerciseModel.checkChallengeRed') ?? false;
  }

  checkRewardRed(): boolean {
    return pending('AllianceExerciseModel.checkRewardRed') ?? false;
  }

  checkRewadRed2(): boolean {
    return pending('AllianceExerciseModel.checkRewadRed2') ?? false;
  }
  clearInfo(): void {
    return pending('AllianceExerciseModel.clearInfo');
  }
}
