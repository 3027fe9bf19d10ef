import { pending, single } from 'engine';

export class HellRodeModel {
  static get ins() {
    return single(HellRodeModel);
  }

  /** The next fight follows by itself. */
  isAuto = false;

  checkHellRodeAchieveRed(): boolean {
    return pending('HellRodeModel.checkHellRodeAchieveRed') ?? false;
  }

  checkHellRodeRewRed(): boolean {
    return pending('HellRodeModel.checkHellRodeRewRed') ?? false;
  }
  get curRound(): number {
    return pending('HellRodeModel.curRound') ?? 0;
  }
}
