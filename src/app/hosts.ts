import { Browser } from 'engine';
import type { HostApp } from './mini/hostApi';
import type { MiniHostBridge } from './mini/MiniHostBridge';
import type { PlatformAliPay } from './PlatformAliPay';
import type { PlatformTT } from './PlatformTT';
import type { PlatformWechat } from './PlatformWechat';

/** Each bridge enters its class here. The launcher does not import them: they extend classes that need the launcher. */
export const bridges = {} as {
  PlatformWechat: typeof PlatformWechat;
  PlatformAliPay: typeof PlatformAliPay;
  PlatformTT: typeof PlatformTT;
};

/** The bridge to the WeChat or QQ, the Alipay or the ByteDance host; null in all others. */
export function miniBridge(): MiniHostBridge | null {
  if (Browser.onMiniGame) return bridges.PlatformWechat.ins;
  if (Browser.onAlipayMiniGame) return bridges.PlatformAliPay.ins;
  return Browser.ttMiniGame ? bridges.PlatformTT.ins : null;
}

/** Calls a function of the mini-game host's own object; nothing where there is none. */
export function callHost(name: string, options: object): any {
  return miniBridge()?.mini?.[name as keyof HostApp]?.(options);
}
