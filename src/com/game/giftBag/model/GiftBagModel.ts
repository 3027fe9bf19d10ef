import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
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
  getMonthRemainDay(_kind: number): number {
    return pending('GiftBagModel.getMonthRemainDay') ?? 0;
  }
  getLifeLongActiveState(): boolean {
    return pending('GiftBagModel.getLifeLongActiveState') ?? false;
  }
  checkMainButtonRed() {
    BadgeMgr.ins.updateBadgeState(BadgeEnum.GIFT_BAG);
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
