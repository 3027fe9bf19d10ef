import { pending, single } from 'engine';

export class CommonWarorderModel {
  static get ins() {
    return single(CommonWarorderModel);
  }

  checkRewardRed(_extra: [functionId: number]): boolean {
    return pending('CommonWarorderModel.checkRewardRed') ?? false;
  }
}
