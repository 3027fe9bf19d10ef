import { pending, single } from 'engine';

export class KelderChallengeModel {
  static get ins() {
    return single(KelderChallengeModel);
  }

  checkChallengeRed(): boolean {
    return pending('KelderChallengeModel.checkChallengeRed') ?? false;
  }
}
