import { pending, single } from 'engine';

export class GiftBagModel {
  static get ins() {
    return single(GiftBagModel);
  }

  hasMonthCard(): boolean {
    return pending('GiftBagModel.hasMonthCard') ?? false;
  }
  getMonthCardState(): boolean {
    return pending('GiftBagModel.getMonthCardState') ?? false;
  }
  getLifeLongActiveState(): boolean {
    return pending('GiftBagModel.getLifeLongActiveState') ?? false;
  }
  checkExistRed(): boolean {
    return pending('GiftBagModel.checkExistRed') ?? false;
  }
  isActiveLiftCard(): boolean {
    return pending('GiftBagModel.isActiveLiftCard') ?? false;
  }
  getMonthOrLifeCardCDState(): boolean {
    return pending('GiftBagModel.getMonthOrLifeCardCDState') ?? false;
  }
}
