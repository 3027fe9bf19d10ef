import { Params, page, settings } from 'app';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { Lan } from 'com/lan/Lan';
import { HttpRequest } from 'engine';
import { TencentProtocol } from './needMsg/TencentProtocol';

/** The maker's SDK of web pages. */
interface WebSdk {
  refresh(): void;
  pay(order: object): void;
  log?(data: unknown): void;
  subscribe?(): void;
  share?(second: unknown, first: unknown, third: unknown, onSuccess: () => void, onFail: () => void): void;
}

/** What the pages of the QQ channels bring along. */
interface QQPage {
  OPEN_DATA?: Record<'openkey' | 'appid' | 'openid' | 'pf', string>;
  mqq?: {
    ui: { showShareMenu(): void };
    data: { setClipboard(content: { text: string }, done: (isDone: boolean) => void): void };
  };
}

interface TencentUser {
  ret: number;
}

const SIGN_EXPIRED = 1002;

const qqPage = globalThis as QQPage;

/** The web builds' SDK and the services of the QQ open platform. */
export class SdkManager {
  static vlgamesdk: WebSdk | null = null;
  /** What the open platform said of the player. */
  static _tencentUserData: TencentUser | null = null;

  /** Makes the page's SDK ready; false when that fails. Most pages have none. */
  static getIns(): boolean {
    const { VLGAMESDK } = globalThis as { VLGAMESDK?: new () => WebSdk };
    if (SdkManager.vlgamesdk || !VLGAMESDK) return true;
    try {
      SdkManager.vlgamesdk = new VLGAMESDK();
      return true;
    } catch (error) {
      console.error(error);
      globalThis.alert(Lan.getLan(12697));
      return false;
    }
  }

  /** Starts the page anew. */
  static refresh() {
    globalThis.onbeforeunload = null;
    if (SdkManager.getIns() && SdkManager.vlgamesdk) SdkManager.vlgamesdk.refresh();
    else page.refresh?.();
  }

  /** Pays with what the game server gave for it, a query text. */
  static pay(query: string) {
    if (SdkManager.getIns()) SdkManager.vlgamesdk?.pay(SdkManager.changeData(query));
  }

  static log(data: unknown) {
    SdkManager.vlgamesdk?.log?.(data);
  }

  static subscribe() {
    SdkManager.vlgamesdk?.subscribe?.();
  }

  /** The SDK takes the first two in the other order. */
  static share(a: unknown, b: unknown, c: unknown, thisObj: unknown, onSuccess?: () => void, onFail?: () => void) {
    const succeeded = () => onSuccess?.call(thisObj);
    const failed = () => onFail?.call(thisObj);
    SdkManager.vlgamesdk?.share?.(b, a, c, succeeded, failed);
  }

  /** Gets ready to share on the QQ channels, which need to know the player first. */
  static initTencent() {
    if (!Params.tencent_app) return;
    if (SdkManager._tencentUserData) SdkManager.inTencentShare();
    else TencentProtocol.ins.getTencentSig();
  }

  /** Asks the open platform for the player, with the signature that the game server gave. */
  static backTencentSig(sig: string) {
    const { openkey, appid, openid, pf } = qqPage.OPEN_DATA ?? {};
    const player = `openkey=${openkey}&appid=${appid}&openid=${openid}&pf=${pf}`;
    const request = new HttpRequest();
    request.once('complete', null, takeTencentUser);
    // Key and signature let others act for the player, so they never go over plain http.
    request.send(`https://${settings.openPlatformHost}/v3/user/get_info?${player}&format=json&sig=${sig}`);
  }

  static inTencentShare() {
    SdkManager.tencentShare();
  }

  /** These channels share through their own menu. */
  static tencentShare(_text?: string, _extra?: unknown) {}

  static tryShowTencentShare(text = '', extra?: unknown) {
    qqPage.mqq?.ui.showShareMenu();
    SdkManager.tencentShare(text, extra);
  }

  /** Puts a text on the clipboard of the QQ app. */
  static setClipboard(text: string) {
    qqPage.mqq?.data.setClipboard({ text }, (isDone) => {
      NoticeControl.ins.addToGeneral(Lan.getLan(isDone ? 12372 : 12699));
    });
  }

  /** The values of a query text; numbers lose their fraction. */
  static changeData(query: string | null | undefined): Record<string, string | number | undefined> {
    if (!query) return {};
    return Object.fromEntries(query.split('&').map(parsePair));
  }
}

/** Splits at the first "=", since signatures end in it. */
function parsePair(part: string): [string, string | number | undefined] {
  const end = part.indexOf('=');
  if (end < 0) return [part, undefined];
  const value = part.slice(end + 1);
  const number = /^(\d+\.?\d*|\.\d+)$/.test(value) ? Math.trunc(Number(value)) : Number.NaN;
  // Long order numbers would lose their last digits.
  return [part.slice(0, end), Number.isSafeInteger(number) ? number : value];
}

function takeTencentUser(answer: string) {
  const user = parseUser(answer);
  if (!user) return;
  SdkManager._tencentUserData = user;
  if (user.ret === 0) SdkManager.initTencent();
  else if (user.ret === SIGN_EXPIRED) NoticeControl.ins.addToGeneral(Lan.getLan(12698));
}

function parseUser(answer: string): TencentUser | null {
  try {
    return JSON.parse(answer);
  } catch {
    console.error('The open platform told nothing of the player');
    return null;
  }
}
