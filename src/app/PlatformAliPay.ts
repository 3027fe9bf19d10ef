import { pending, single } from 'engine';
import { PlatformMiniBase, type SubscriptionSettings } from './PlatformMiniBase';

/** The bridge to the Alipay host. */
export class PlatformAliPay extends PlatformMiniBase {
  static get ins(): PlatformAliPay {
    return single(PlatformAliPay);
  }

  aliGetSetting(_done: (settings: SubscriptionSettings) => void): void {
    return pending('PlatformAliPay.aliGetSetting');
  }
}
