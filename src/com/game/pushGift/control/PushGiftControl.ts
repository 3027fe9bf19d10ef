import { pending, single } from 'engine';

export class PushGiftControl {
  static get ins() {
    return single(PushGiftControl);
  }

  OpenPushGiftPanel(): void {
    return pending('PushGiftControl.OpenPushGiftPanel');
  }
}
