import { Params, PlatformAliPay, PlatformTT, PlatformWechat } from 'app';
import { Browser } from 'engine';
import { onTestFinished } from 'vitest';
import type { Payload } from './control/payHosts';

/** Where a client runs: what it has found out about its host, and the objects that the host defines. */
export interface Host {
  browser?: Partial<
    Record<'onMiniGame' | 'onQQMiniGame' | 'onAlipayMiniGame' | 'ttMiniGame' | 'isIOS' | 'isAndroid' | 'isPc', boolean>
  >;
  params?: Partial<typeof Params>;
  /** Each of these objects can pay. */
  globals?: string[];
  isApp?: boolean;
}

export const hosts = {
  web: { globals: ['VLSDK'] },
  wechat: { browser: { onMiniGame: true }, globals: ['wx', 'VLSDK'] },
  qq: { browser: { onMiniGame: true, onQQMiniGame: true }, globals: ['qq', 'VLSDK'] },
  alipay: { browser: { onAlipayMiniGame: true }, globals: ['my', 'ALISDK'] },
  tt: { browser: { ttMiniGame: true }, globals: ['tt', 'VLSDK'] },
  app: { isApp: true },
} satisfies Record<string, Host>;

export const bridges = { wechat: PlatformWechat, alipay: PlatformAliPay, tt: PlatformTT };

/** Moves a running client into a host until the test ends. Gives the payments that reach the host, and who took them. */
export function moveInto(...parts: Host[]): [taker: string, Payload][] {
  const payments: [string, Payload][] = [];
  const callClass = (_class: string, _method: string, text: string) => {
    const { cmd, cxt } = JSON.parse(text);
    if (cmd === 'pay') payments.push(['shell', cxt]);
  };
  for (const { browser, params, globals = [], isApp } of parts) {
    replace(Browser, { ...browser, ...(isApp && { native: { callClass } }) });
    replace(Params, params ?? {});
    for (const name of globals)
      replace(globalThis, { [name]: { pay: (payload: Payload) => payments.push([name, payload]) } });
  }
  return payments;
}

/** Until the test ends. */
export function replace(holder: object, values: object) {
  const before = Object.fromEntries(Object.keys(values).map((name) => [name, Reflect.get(holder, name)]));
  Object.assign(holder, values);
  onTestFinished(() => void Object.assign(holder, before));
}
