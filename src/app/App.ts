import { finishEnterGame, type LoginDetails, startEnterGame } from './login/enterGame';
import { importServer, LoginCheck, ReqRoleInfo, ReqServerList, renewLogin } from './login/loginRequests';
import { isNewUser, isNewUser2 } from './login/newUser';
import * as serverList from './login/serverList';
import { ZoneMgr } from './multiZone/ZoneMgr';
import { pageAddress, type ServerData, type ServerRoles } from './page';
import { alert2 } from './panelParts/alert2';
import { SendImei, send, sendError } from './reporting/reports';
import { sendPostCodeInfo, wxHeadReview } from './reporting/signedReports';
import type { RoleInfoVO } from './server/RoleInfoVO';
import type { ServerVO } from './server/ServerVO';
import type { ZoneVO } from './server/ZoneVO';
import { doCmd, enterInWeb, openCmd } from './start/commands';
import { refresh } from './start/refresh';
import {
  defaultScripts,
  finishLoadScript,
  getUrl,
  initVer,
  loadNext,
  loadScript,
  type ScriptEntry,
  startLoadScript,
} from './start/scriptLoader';
import {
  ComicOver,
  finishLogin,
  loginLogPrint,
  setSelectServer,
  setSelectServerAndShowEnter,
  startLogin,
  tryEnterGame,
} from './start/startup';
import { load } from './start/textLoader';

/** The launcher: what it knows of player, server and start, and everything that others ask of it. */
export class App {
  /** What the host's login said. */
  static token: string | null = null;
  static uid: string | null = null;
  static appVer: string | null = null;
  static time: string | null = null;
  static sign: string | null = null;
  static openid: string | null = null;
  static IMEI: string | null = null;
  static hw_time: string | null = null;
  static refer: string | null = null;
  /** The channel code; it decides the region. */
  static platCode = 'Morvik';
  static phoneModel = '';
  static UserProfile: unknown = null;
  static sdkLogined = false;
  /** The shell's login window was closed. */
  static isSdkClosed = false;
  /** Picture of the age mark. */
  static rightAgeUrl: string | null = null;
  static appPlumeMyImei: string | null = null;
  static androidRealHeight = 0;
  /** -1 until the shell has told it. */
  static androidNotchStatus = -1;

  /** The account's quality level; -1: not known. */
  static QualityUser = -1;
  static QualityUserRefer: string | null = null;

  /** The server that the guide answer, or a stored server switch, names. */
  static importServerData: ServerVO | null = null;
  static selectedServer: ServerVO | null = null;
  /** The guide server's id. */
  static serverid = 0;
  /** State of the server last chosen; from 3 on it cannot be entered. */
  static server_state = 0;
  /** The account may enter closed servers. */
  static isBaimingdan = false;
  /** The player picked a server on which the account has no role. */
  static isSelectNewSer = false;
  static isNewRole = false;
  /** The player is on the way into the game; another tap on Enter does nothing. */
  static isEntering = false;
  /** False while a notice or a community panel is open; Enter then does nothing. */
  static CanEnter = true;
  /** The server list may open. */
  static CanOpenSer = false;
  /** False from the start of the intro to the choice of a martial soul. */
  static isComicOver = true;
  static isLoadFontComplete = false;

  static loginDetailData: LoginDetails | null = null;
  /** Time and sign of the guide answer. */
  static WEB_TIME: number | string = 0;
  static WEB_SIGN: string | null = null;
  /** Time and sign of the login check. */
  static WEB_TIME1: number | string = 0;
  static WEB_SIGN1: string | null = null;

  /** A server typed on the developers' account form. */
  static CUSTOM_SERVER_USED = false;
  static CUSTOM_SERVER_IP: string | null = null;
  static CUSTOM_SERVER_PORT: number | string = 0;
  static CUSTOM_SERVER_ID: number | string = 0;
  static CUSTOM_SERVER_NAME: string | null = null;

  /** Each holds when its stage began and, once it is over, how long it took. The game prints them. */
  static USE_ALL = Number.NaN;
  static USE_LOGIN = Number.NaN;
  static USE_LOGIN1 = Number.NaN;
  static USE_LOGIN2 = Number.NaN;
  static USE_COMIC = Number.NaN;
  static USE_ENTER = Number.NaN;
  static USE_LOADFONT = Number.NaN;
  static USE_LOADMAIN = Number.NaN;
  static USE_GAMEINIT = Number.NaN;
  static USE_FILEXML = Number.NaN;
  static USE_CFG = Number.NaN;
  static USE_PRELOADRES = Number.NaN;
  static USE_SOCKET = Number.NaN;
  static USE_PROTOCO = Number.NaN;
  static USE_SUBMODULE = Number.NaN;
  static USE_INITGAME = Number.NaN;
  static USE_ENDLOADING = Number.NaN;
  /** The game prints the times above. */
  static debugTime = true;

  static useHttps = pageAddress().startsWith('https:');
  private static scripts: ScriptEntry[] | null = null;
  static loadIndex = 0;
  /** Goes on with the enter queue once the scripts have run. */
  static s_onScriptComplete: (() => void) | null = null;
  /** Base paths that scripts are taken from, first choice first. */
  static cdnList: string[] = [''];
  /** Domains that service addresses are moved onto when the page is served from them. */
  static s_needReplaces: string[] = [];
  static isIpv6 = true;
  static ipv4Ip: string | null = null;

  /** Every report code sent so far, once. */
  static recordList: string[] = [];
  static testwx = false;
  static s_testMaskCache = false;
  static s_testOpenLog = false;
  static privacyPolicyData: { desc: string } | null = null;
  static userProInfoData: { desc: string } | null = null;

  /** The last answers on servers and roles, and what was built from them. */
  static serverData: ServerData | null = null;
  static serverRoleInfo: ServerRoles[] | null = null;
  static zoneNameToZoneDic = new Map<string, ZoneVO>();
  static zoneNameToServerListDic = new Map<string, ServerVO[]>();
  static serverIdToServerDic = new Map<number, ServerVO>();
  static serverIdToRoleDic = new Map<number, RoleInfoVO>();
  static newestServer: ServerVO | null = null;

  /** Scripts between login check and game, in loading order. */
  static get loadList(): ScriptEntry[] {
    App.scripts ??= defaultScripts();
    return App.scripts;
  }

  static get isNewUser(): boolean {
    return isNewUser();
  }
  static get isNewUser2(): boolean {
    return isNewUser2();
  }

  static startLogin = startLogin;
  static finishLogin = finishLogin;
  static tryEnterGame = tryEnterGame;
  static ComicOver = ComicOver;
  static setSelectServer = setSelectServer;
  static setSelectServerAndShowEnter = setSelectServerAndShowEnter;
  static startEnterGame = startEnterGame;
  static finishEnterGame = finishEnterGame;
  static loginLogPrint = loginLogPrint;

  static importServer = importServer;
  static renewLogin = renewLogin;
  static LoginCheck = LoginCheck;
  static ReqRoleInfo = ReqRoleInfo;
  static ReqServerList = ReqServerList;
  static DealWithServerData = serverList.DealWithServerData;
  static AddServerToZone = serverList.AddServerToZone;
  static GetServerInfo = serverList.GetServerInfo;
  static GetRoleInfo = serverList.GetRoleInfo;
  static GetZoneInfo = serverList.GetZoneInfo;
  static GetServerList = serverList.GetServerList;
  static GetNewestServer = serverList.GetNewestServer;
  static GetSelectServerZoneNameList = serverList.GetSelectServerZoneNameList;
  static SearchServer = serverList.SearchServer;

  static load = load;
  static loadScript = loadScript;
  static loadNext = loadNext;
  static getUrl = getUrl;
  static startLoadScript = startLoadScript;
  static finishLoadScript = finishLoadScript;
  static initVer = initVer;

  static send = send;
  static sendError = sendError;
  static SendImei = SendImei;
  static sendPostCodeInfo = sendPostCodeInfo;
  static wxHeadReview = wxHeadReview;
  static alert2 = alert2;
  static refresh = refresh;

  static openCmd = openCmd;
  static doCmd = doCmd;
  static enterInWeb = enterInWeb;

  /** The value of a query parameter of the page, or null. */
  static getParam(name: string): string | null {
    const query = `&${globalThis.location?.search.slice(1) ?? ''}`;
    const start = query.indexOf(`&${name}=`);
    return start < 0 ? null : query.slice(start + name.length + 2).split('&')[0];
  }

  static get importListUrl(): string {
    return ZoneMgr.ins().Zone.importListUrl;
  }
  static get loginUrl(): string {
    return ZoneMgr.ins().Zone.loginUrl;
  }
  static get roleInfoUrl(): string {
    return ZoneMgr.ins().Zone.roleInfoUrl;
  }
  static get conchLoginCheckUrl(): string {
    return ZoneMgr.ins().Zone.conchLoginCheckUrl;
  }
  static get roleRepeatUrl(): string {
    return ZoneMgr.ins().Zone.roleRepeatUrl;
  }
  static get noticeUrl(): string {
    return ZoneMgr.ins().Zone.noticeUrl;
  }
  static get noticeCheckUrl(): string {
    return ZoneMgr.ins().Zone.noticeCheckUrl;
  }
  static get maintenanceTimeUrl(): string {
    return ZoneMgr.ins().Zone.maintenanceTimeUrl;
  }
  static get errorUrl(): string {
    return ZoneMgr.ins().Zone.errorUrl;
  }
  static get postInfoUrl(): string {
    return ZoneMgr.ins().Zone.postInfoUrl;
  }
  static get imeiUrl(): string {
    return ZoneMgr.ins().Zone.imeiUrl;
  }
  static get clickUrl(): string {
    return ZoneMgr.ins().Zone.clickUrl;
  }
  static set clickUrl(address: string) {
    ZoneMgr.ins().Zone.clickUrl = address;
  }
  static get bsdclickUrl(): string {
    return App.clickUrl;
  }

  private static _mainCdn: string | null = null;

  /** The page's folder, which is also the first CDN of the app's file cache. */
  static get mainCdn(): string {
    App._mainCdn ??= App.secured(pageAddress().replace(/[^/\\]*$/, ''));
    return App._mainCdn;
  }

  /** The address with https in place of plain http when this run is to use it; a secure page can load no other. */
  static secured(address: string): string {
    return App.useHttps || pageAddress().startsWith('https:') ? address.replace(/^http:\/\//i, 'https://') : address;
  }
}
