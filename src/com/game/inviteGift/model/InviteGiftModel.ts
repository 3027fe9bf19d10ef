import { pending, single } from 'engine';

export class InviteGiftModel {
  static get ins() {
    return single(InviteGiftModel);
  }

  checkRewardRed(): boolean {
    return pending('InviteGiftModel.checkRewardRed') ?? false;
  }
}
