import { pending, single } from 'engine';

export class AllianceExerciseModel {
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
}
