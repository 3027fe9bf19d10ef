/*
 * Leads from the login screen into the running game. `startEnterGame` queues the steps that get
 * the login details and then the scripts, chosen by the kind of host. `finishEnterGame` checks
 * that the loaded globals are there, copies the details into `Params` and starts the game. `App`
 * holds what the stages share, such as the details, the selected server and the timings.
 */
import { Browser, LocalStorage, Stage } from 'engine';
import { App } from '../App';
import { miniBridge } from '../hosts';
import { LangControl } from '../LangControl';
import { Params } from '../Params';
import { PlatformConch } from '../PlatformConch';
import { PlatformDebug } from '../PlatformDebug';
import { page } from '../page';
import { QueueLoader, type QueueStep } from '../QueueLoader';
import { settings } from '../settings';

/** What the login check says of the game server and the login there. */
export interface LoginDetails {
  /**
   * Both spellings are accepted here and for the click address; `takeLoginDetails` prefers
   * `userName` and `clickUrl`.
   */
  username?: string;
  userName?: string;
  ip?: string | null;
  domain?: string | null;
  port?: number | string;
  sslPort?: number | string;
  op?: string;
  server?: number | string;
  serverId?: number | string;
  referer?: string;
  time?: number | string;
  sign?: string;
  clickurl?: string;
  clickUrl?: string;
  clickStream?: number | string;
  channelqueryurl?: string;
  /** Base paths of the CDNs, joined by ";". */
  cdn?: string;
  /** Path of the version file. */
  verJs?: string;
  verjs?: string;
  gid?: string;
  PID?: string;
}

/** Gets the login details and the scripts, then starts the game. */
export function startEnterGame() {
  App.loginLogPrint('4 startEnterGame');
  App.USE_ENTER = Date.now();
  const queue = new QueueLoader();
  queue.setFinishHandle(App.finishEnterGame);
  for (const step of [...loginDetailSteps(), ...scriptSteps()]) queue.add(step);
  queue.begin();
}

/**
 * Debug mode is tested first and so wins on a native host too. A native run gets time and sign
 * before its login check.
 */
function loginDetailSteps(): QueueStep[] {
  if (Params.isDebugMode) return [(next) => PlatformDebug.ins.queueServerData(next)];
  if (Browser.native) return [(next) => PlatformConch.ins.queueGetTimeAndSign(next), App.LoginCheck];
  return [App.LoginCheck];
}

/**
 * Debug and native runs load scripts the common way even if a bridge exists. With a bridge, the
 * second package waits for the first step to call `next`.
 */
function scriptSteps(): QueueStep[] {
  const bridge = Params.isDebugMode || Browser.native ? null : miniBridge();
  if (!bridge) return [App.startLoadScript];
  return [(next) => bridge.queueLoadScript(next), (next) => bridge.loadSubpack2(next)];
}

export function finishEnterGame() {
  App.loginLogPrint('5 finishEnterGame');
  // The field holds a start time before this line and a duration after it: 3500 - 1000 = 2500. A
  // second run would subtract from the duration and give nonsense.
  if (!miniBridge()) App.USE_LOADMAIN = Date.now() - App.USE_LOADMAIN;
  App.USE_GAMEINIT = Date.now();
  if (miniBridge()) {
    App.send('10021');
    page.require?.(`../main${Params.jsPath}/${settings.inflaterFile}`);
    App.send('10022');
  }
  const Game = page.com?.Game;
  // Ends here if a global is lacking, before `Params` or the stored language are touched.
  if (!page.filesXML || !Game || !page.Zlib) {
    return App.alert2(LangControl.getI18(20025), () => App.refresh());
  }
  takeLoginDetails(App.loginDetailData ?? {});
  LocalStorage.setItem('language_key', Params.Language);
  App.loginLogPrint('6 Game.init');
  new Game().init();
  App.USE_GAMEINIT = Date.now() - App.USE_GAMEINIT;
}

/** Hands over to the game; what the details lack stays as it is. */
function takeLoginDetails(details: LoginDetails) {
  const { ip, domain, port, sslPort } = details;
  // `domain` goes before `ip`, and with a bridge `ip` is not used at all: if only `ip` came, the
  // old value stays.
  Params.IP = domain || (!miniBridge() && ip) || Params.IP;
  Params.PORT = (miniBridge() ? sslPort : port) || Params.PORT;
  Params.userAccount = details.userName || details.username || Params.userAccount;
  Params.OP = details.op || Params.OP;
  // Text that is no number becomes NaN and, like 0, falls back to the present value.
  Params.SERVER = Number(details.serverId || details.server) || Params.SERVER;
  Params.REFERER = details.referer || Params.REFERER;
  Params.TIME = details.time || Params.TIME || App.WEB_TIME1;
  Params.SIGN = details.sign || Params.SIGN || App.WEB_SIGN1 || '';
  Params.channelqueryurl = details.channelqueryurl || Params.channelqueryurl;
  // Unlike the values above, the server name and the click address do not keep their old value:
  // without a new one they become empty.
  Params.serverName = App.selectedServer?.name ?? '';
  App.clickUrl = details.clickUrl || details.clickurl || '';
  // 0 counts: it switches the click stream off.
  const clickStream = Number.parseInt(String(details.clickStream), 10);
  // A missing value turns into the text "undefined", which parses to NaN and leaves the setting
  // alone.
  if (!Number.isNaN(clickStream)) Params.clickStream = clickStream;
  // A copy, so later changes to `App.cdnList` do not reach the stage's list.
  Stage.CDN_LIST = [...App.cdnList];
}
