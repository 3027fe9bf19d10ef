import { pending, single } from 'engine';

export class SignWarorderModel {
  static get ins() {
    return single(SignWarorderModel);
  }

  checkRewardRed(): boolean {
    return pending('SignWarorderModel.checkRewardRed') ?? false;
  }
}
