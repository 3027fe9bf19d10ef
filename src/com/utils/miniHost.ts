import { PlatformAliPay, PlatformTT, PlatformWechat } from 'app';
import { Browser } from 'engine';

/** The bridge to the mini-game host that the client runs in; null elsewhere. */
export function miniHost() {
  if (Browser.onMiniGame) return PlatformWechat.ins;
  if (Browser.onAlipayMiniGame) return PlatformAliPay.ins;
  return Browser.ttMiniGame ? PlatformTT.ins : null;
}
