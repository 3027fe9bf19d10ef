import { pending, single } from 'engine';

export class PushGiftControl {
  static get ins() {
    return single(PushGiftControl);
  }

  /** Asks for the offer that answers to a trigger, or for a certain one. */
  reqAddGift(_trigger: number | null, _giftId = 0): void {
    return pending('PushGiftControl.reqAddGift');
  }
  OpenPushGiftPanel(): void {
    return pending('PushGiftControl.OpenPushGiftPanel');
  }
}
