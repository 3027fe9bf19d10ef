import {
  AtlasSet,
  Browser,
  EventDispatcher,
  type Handler,
  Image,
  Loader,
  loader,
  type Node,
  SoundManager,
  Texture,
  TouchManager,
  URL,
  WebSocketClient,
} from 'engine';
import { App } from './App';
import { Global } from './Global';
import { LangControl } from './LangControl';
import { Params } from './Params';
import { isInternalPage, page, pageAddress } from './page';
import { postError } from './reporting/reports';
import { maskSecrets } from './reporting/secrets';
import { settings } from './settings';

/** How often the same page error is reported. */
const MAX_REPORTS = 10;

/** Fits the engine to the client, and reports the errors of the page. */
export class EngineSetup {
  /** A local or internal page. */
  static isNei = false;
  /** A page of the testers. */
  static isTrunk = false;
  static lastError = '';
  /** Hears every touch event before the nodes do, with the touched node. */
  static readonly s_globalTouchEvent = new EventDispatcher();
  /** Asked before every touch event with its type and the touched node; true swallows it. */
  static s_globalTouchVote: Handler | null = null;
  static s_globalTouchVote2: Handler | null = null;

  /** Message → how often it came. */
  private static errorCounts = new Map<string, number>();

  /** Runs when the launcher starts and again with the game, which counts its errors afresh. */
  static init() {
    EngineSetup.isNei = isInternalPage();
    EngineSetup.isTrunk = pageAddress().includes('qorhtest');
    EngineSetup.errorCounts = new Map();
    EngineSetup.initLoading();
    SoundManager.autoRelease = !Browser.hasWebAudio;
    SoundManager.mayPlay = (url) => Global.checkInFileList(url);
    AtlasSet.ins.maxCount = 1;
    Image.s_skinFilter = Params.getReplaceUrl;
    Image.internalPage = settings.internalPrefix;
    WebSocketClient.addressOf = socketAddress;
    TouchManager.filter = filterTouch;
    if (typeof window === 'undefined') return;
    window.onbeforeunload = EngineSetup.asksBeforeLeaving() ? () => LangControl.getI18(40043) : null;
    window.onerror = (message, _file, line, column, error) =>
      EngineSetup.onPageError(String(message), line, column, error);
  }

  private static initLoading() {
    loader.retryNum = 2;
    loader.retryDelay = 1000;
    loader.maxLoader = 6;
    if (Params.isWanba) {
      console.log('qq空间，改小同步加载数');
      loader.maxLoader = 3;
      if (Params.tencent_pf !== 'wanba_ts.105') Loader.s_dontClear = true;
    }
    Loader.fileTable = Global;
    Loader.clearLangArtFontRes = clearLangArtFontRes;
    URL.formatter = formatUrl;
  }

  private static asksBeforeLeaving(): boolean {
    if (EngineSetup.isNei || Params.isPcLaunch || Params.gid === '1003202') return false;
    return Browser.native !== null || Params.Language !== 'zh_tw';
  }

  /** Reports an error that nobody caught; false leaves the browser's own output on. */
  static onPageError(message: string, line?: number, column?: number, error?: Error): false {
    const count = message ? (EngineSetup.errorCounts.get(message) ?? 0) + 1 : 0;
    EngineSetup.errorCounts.set(message, count);
    if (count > MAX_REPORTS) return false;
    const place = `error=${message} line:${line}col${column}`;
    const text = error?.stack ? `${place}\n${error.stack}` : place;
    EngineSetup.lastError = text;
    EngineSetup.sendError(`${text}--errNum=${count}`);
    if (EngineSetup.isNei || EngineSetup.isTrunk) {
      globalThis.alert?.(LangControl.getI18(error?.stack ? 40044 : 40045) + maskSecrets(text));
    }
    return false;
  }

  /** Tells the error service of an error in a published client. */
  static sendError(text: string) {
    if (Global.published && !EngineSetup.isNei) postError(text);
  }
}

function filterTouch(type: string, top: Node): boolean {
  const { s_globalTouchVote, s_globalTouchVote2, s_globalTouchEvent } = EngineSetup;
  if (s_globalTouchVote?.runWith([type, top]) || s_globalTouchVote2?.runWith([type, top])) return true;
  s_globalTouchEvent.event(type, [top]);
  return false;
}

/** Pictures of the language before make room for those of the new one. */
function clearLangArtFontRes() {
  for (const url of Object.keys(Global.artFontResPacks ?? {})) {
    const resource = Loader.loadedMap[url];
    delete Loader.loadedMap[url];
    if (resource instanceof Texture) resource.destroy();
  }
}

/** The address to fetch a file from: in the player's language and version, on the CDN whose turn it is. */
function formatUrl(requested: string, base?: string): string {
  if (!requested) {
    console.error('null path');
    return 'null path';
  }
  const path = Global.getRealLangPath(requested);
  if (path.includes(':') || path.split('.').length > 2) return path;
  const versioned = withPageVersion(path);
  return URL.resolve(URL.customFormat?.(versioned, base) ?? versioned, requested, base);
}

function withPageVersion(path: string): string {
  const isFromPage = !Browser.native && (!Browser.antiMiniGame || Browser.isMiniBase);
  const isPicture = path.startsWith('img/') && !path.includes('?');
  return isFromPage && isPicture && page.pageVer ? `${path}?${page.pageVer}` : path;
}

/** Secure wherever the host allows nothing else. Without IPv6 the shell's look-up of the server's address counts. */
function socketAddress(host: string, port: number | string): string {
  const server = !App.isIpv6 && App.ipv4Ip ? App.ipv4Ip : host;
  const isSecurePage = pageAddress().startsWith('https:');
  const isSecure = Browser.antiMiniGame || (isSecurePage && !Browser.native);
  const address = `${isSecure ? 'wss' : 'ws'}://${server}:${Number.parseInt(String(port), 10)}`;
  console.log('--test connect--', address, App.ipv4Ip, App.isIpv6, pageAddress(), isSecurePage);
  return address;
}
