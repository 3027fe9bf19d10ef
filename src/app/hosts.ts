import { Browser } from 'engine';
import { PlatformAliPay } from './PlatformAliPay';
import type { PlatformMiniBase } from './PlatformMiniBase';
import { PlatformTT } from './PlatformTT';
import { PlatformWechat } from './PlatformWechat';

/** The bridge to the WeChat or QQ, the Alipay or the ByteDance host; null in all others. */
export function miniBridge(): PlatformMiniBase | null {
  if (Browser.onMiniGame) return PlatformWechat.ins;
  if (Browser.onAlipayMiniGame) return PlatformAliPay.ins;
  return Browser.ttMiniGame ? PlatformTT.ins : null;
}

/** Calls a function of the WeChat or QQ host's own object; nothing where there is none. */
export function callHost(name: string, options: object): any {
  const { qq, wx } = globalThis as unknown as Record<string, Record<string, (options: object) => unknown> | undefined>;
  return (qq ?? wx)?.[name]?.(options);
}
