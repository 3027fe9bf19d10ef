import { single } from 'engine';
import { PlatformMiniBase } from './PlatformMiniBase';

/** The bridge to the Alipay host. */
export class PlatformAliPay extends PlatformMiniBase {
  static get ins(): PlatformAliPay {
    return single(PlatformAliPay);
  }
}
