import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { GiftTab } from 'com/game/giftBag/model/GiftTab';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { DailyDealItemInfoVO, SM_DailyDealInfo } from 'com/zkProtocol/dailydeal';
import { EventDispatcher, single } from 'engine';

const DEAL_SHOP = 11;

/** The daily deal: a free gift, paid deals, and a bundle that brings all of them for some days. */
export class DailyOfferModel extends EventDispatcher<'UPDATE_INFO'> {
  static get ins() {
    return single(DailyOfferModel);
  }

  packageGiftId = 0;
  freeGiftId = 0;
  /** The paid deals. Like the two above, they are shop rows. */
  readonly giftArr: number[] = [];
  readonly offerMap = new Map<number, DailyDealItemInfoVO>();
  /** The days that the bundle still lasts. */
  bigGiftEffectiveDay = 0;
  canRechargePackage = false;

  constructor() {
    super();
    for (const { id, isPackage, rechargeId } of MallCfgObj.ins.getAllData(DEAL_SHOP)) {
      if (isPackage === 1) this.packageGiftId = id;
      else if (rechargeId) this.giftArr.push(id);
      else this.freeGiftId = id;
    }
  }

  updateInfo({ dailyDealItemInfoVOS, bigGiftEffectiveDay }: SM_DailyDealInfo) {
    for (const deal of dailyDealItemInfoVOS) this.offerMap.set(deal.mallId, deal);
    this.bigGiftEffectiveDay = bigGiftEffectiveDay;
    this.canRechargePackage = bigGiftEffectiveDay === 0;
    this.event('UPDATE_INFO');
    BadgeMgr.ins.updateBadgeState(BadgeEnum.GIFT_BAG);
  }
  getVoById(mallId: number): DailyDealItemInfoVO | null {
    return this.offerMap.get(mallId) ?? null;
  }

  /** Some paid deal can still be bought. */
  checkCanBuyPackage(): boolean {
    return this.giftArr.some((id) => this.getVoById(id)?.canRecharge);
  }
  checkCanGainAll(): boolean {
    return !this.canRechargePackage && this.canGainAny(this.giftArr);
  }
  checkRed(): boolean {
    return UIOperUtil.checkOpen(GiftTab.DAILY_DEAL) && this.canGainAny([this.freeGiftId, ...this.giftArr]);
  }

  private canGainAny(mallIds: readonly number[]): boolean {
    return mallIds.some((id) => this.getVoById(id)?.canGain);
  }
}
