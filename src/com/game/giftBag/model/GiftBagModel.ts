import { pending, single } from 'engine';

export class GiftBagModel {
  static get ins() {
    return single(GiftBagModel);
  }

  checkExistRed(): boolean {
    return pending('GiftBagModel.checkExistRed') ?? false;
  }
}
