import { single } from 'engine';
import { KelderChallengeModel } from './KelderChallengeModel';

export class KelderChallengeControl {
  static get ins() {
    return single(KelderChallengeControl);
  }

  readonly model = new KelderChallengeModel();
}
