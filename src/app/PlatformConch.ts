import { Browser, EventDispatcher, HttpRequest, LocalStorage, single, timer } from 'engine';
import { App } from './App';
import { ConchSDK } from './ConchSDK';
import { GameLogin } from './GameLogin';
import { Global } from './Global';
import { LangControl } from './LangControl';
import { type LoginRecord, takeSwitchRecord } from './login/switchRecord';
import { ZoneMgr } from './multiZone/ZoneMgr';
import { Params } from './Params';
import { page } from './page';
import { maskSecrets } from './reporting/secrets';
import { settings } from './settings';
import { bindcc2string, downDccFile, loadFileTable, transUrl } from './shell/shellCache';
import { listenToApp, listenToShell } from './shell/shellNews';

/** What the shell says of the app that it is. */
interface AppConfig {
  refer: string;
  gid: string | number;
  pid: string | number;
  packageName: string;
  canScanCode?: boolean;
  isTestPackage?: boolean;
  /** Decides the edition. */
  platCode?: string;
  appVer?: string;
  /** Draw the channel's own skins. */
  isReplace?: boolean;
  /** Apple devices: show the login panel before the login is over. */
  iosInitReplace?: boolean;
}

/** Apps below this version are test packages. */
const FIRST_RELEASE = 100;
const MOST_RESENDS = 3;

/** The phone app's steps of the start, and its rewarded adverts. */
export class PlatformConch extends EventDispatcher {
  static get ins(): PlatformConch {
    return single(PlatformConch);
  }

  /** Of the advert that is playing: claims its reward, and tells that it is over. */
  static completeHandlerr: (() => void) | null = null;
  static onHideHandlerr: (() => void) | null = null;
  /** Resends of the device report in the life of the page. */
  static sendAppPlumeCount = 0;
  /** Fetches the file table. */
  static xhr: HttpRequest | null = null;

  static transUrl = transUrl;
  static loadFileTable = loadFileTable;
  static bindcc2string = bindcc2string;

  /** Goes on with the start once the player has logged in. */
  sdkLoginHandler: (() => void) | null = null;
  /** The login of this run, as the shell gave it. */
  login: LoginRecord | null = null;

  /** Prepares the shell's file cache, before anything is loaded. */
  init() {
    PlatformConch.AppConchLog(`published: ${Global.published}`);
    if (!Global.published) return;
    const cache = Browser.native?.appCache;
    if (cache && 'urlMapper' in cache) cache.urlMapper = transUrl;
    Global.isSupportPvr = Global.isSupportEtc = Global.isSupportAtlasMix = false;
  }

  queueSdkInit(next: () => void) {
    const { native } = Browser;
    if (native?.failedStartsKey) LocalStorage.setItem(native.failedStartsKey, '0');
    listenToShell();
    ConchSDK.getAppConfig((_command, config: AppConfig | false) => {
      if (!config) return restartAfter(40046);
      takeAppConfig(config);
      Params.sdkInit = true;
      Params.initSystemLanguage();
      if (native) native.onBackKey = () => ZoneMgr.ins().Zone.onBackPressedFunction();
      listenToApp();
      if (!Browser.isIOS || config.iosInitReplace) openLoginPanel(config.isReplace);
      App.USE_LOGIN = Date.now() - App.USE_LOGIN;
      next();
    });
  }

  queueSdkLogin(next: () => void) {
    const start = Date.now();
    App.send('10002');
    this.sdkLoginHandler = next;
    const kept = takeSwitchRecord();
    const answered = (_command: string, record: LoginRecord | false) => {
      if (!record) restartAfter(30079);
      else if (!record.ret) this.onLoginRefused(next);
      else {
        this.takeLogin(record);
        identifyPhone(() => {
          App.USE_LOGIN1 = Date.now() - start;
          App.send('10003');
          next();
        });
        PlatformConch.sendAppPlume();
      }
    };
    if (!App.getParam('relogin')) ConchSDK.login(answered);
    else if (kept) answered('changeAccount', kept);
    else ConchSDK.changeAccount(answered);
  }

  private onLoginRefused(next: () => void) {
    PlatformConch.AppConchLog('login failed');
    if (Params.isHuaWei() || Params.isYingYongBao() || Browser.isAndroid) {
      // The Enter button is the player's way to try again.
      GameLogin.ins.m_loginPanel?.setState('State_enter');
    } else timer.frameOnce(1, this, this.queueSdkLogin, [next]);
  }

  private takeLogin(record: LoginRecord) {
    this.login = record;
    App.sdkLogined = true;
    Params.PID = String(record.pid);
    Params.gid = String(record.gid);
    App.token = preparedToken(record.token);
    App.appVer = record.appVer || '0';
    if (Params.Language !== 'zh') App.hw_time = String(record.timestamp ?? '');
    if (record.uid) App.uid = Params.userAccount = String(record.uid);
    Params.sdkLogin = true;
    Params.initSystemLanguage();
    if (!GameLogin.ins.m_loginPanel) openLoginPanel(record.isReplace);
  }

  /** A fresh sign for the way into the game. */
  queueGetTimeAndSign(next: () => void) {
    App.loginLogPrint('4.2 queueGetTimeAndSign');
    sign(next);
  }

  /** Puts the file table into the shell's cache. */
  downDccFile(next: () => void) {
    downDccFile(next);
  }

  /** Shows an advert. `complete` claims the reward; the other two pause the game's sounds and bring them back. */
  playAppAdVideo(
    complete: (() => void) | null,
    adId = settings.rewardAdId,
    onClosed: (() => void) | null = null,
    onStarted: (() => void) | null = null,
  ) {
    onStarted?.();
    PlatformConch.completeHandlerr = complete;
    PlatformConch.onHideHandlerr = onClosed;
    ConchSDK.motivateAdvertising(adId, (_command, answer) => {
      if (!answer) return;
      if (answer.ret === true) return PlatformConch.playAppAdVideoOver(0);
      const facts = `${JSON.stringify(answer)}  adId:${adId} isAndroid:${Browser.isAndroid}`;
      App.sendError(`PlatformConch::激励广告播放失败！${facts}`);
      PlatformConch.playAppAdVideoOver(1);
    });
  }

  /** Ends the advert; code 1 is a failure, for which there is no reward, also not after a reconnection. */
  static playAppAdVideoOver(code: number) {
    const { onHideHandlerr: closed, completeHandlerr: complete } = PlatformConch;
    PlatformConch.onHideHandlerr = PlatformConch.completeHandlerr = null;
    closed?.();
    if (code !== 1) complete?.();
  }

  /** Registers the phone of a player of the main edition. */
  static sendAppPlume() {
    const { appPlumeMyImei } = App;
    if (Params.isHwPlat || !appPlumeMyImei || !settings.deviceReportUrl) return;
    const phone = { gid: Params.gid, pid: Params.PID, imei: appPlumeMyImei, time: String(Date.now()) };
    const query = new URLSearchParams({ game: 'qorh', plat: 'Morvik', ...phone });
    const request = new HttpRequest();
    const send = () => request.send(`${settings.deviceReportUrl}?${query}`);
    request.once('complete', null, () => ConchSDK.sendedAppPlume());
    request.on('error', null, () => {
      if (PlatformConch.sendAppPlumeCount >= MOST_RESENDS) return;
      PlatformConch.sendAppPlumeCount++;
      send();
    });
    send();
  }

  static AppConchLog(text: string) {
    console.log(maskSecrets(text));
  }
}

function takeAppConfig(config: AppConfig) {
  const { refer, gid, pid, packageName, canScanCode, isTestPackage, platCode, appVer } = config;
  Params.REFERER = App.refer = refer;
  Params.gid = String(gid);
  Params.PID = String(pid);
  Params.appPackageName = packageName;
  Params.isCanScanCode = Boolean(canScanCode);
  Params.isTest = Boolean(isTestPackage);
  if (platCode) App.platCode = Params.gamePlat = platCode;
  if (appVer) {
    App.appVer = appVer;
    if (Number(appVer) < FIRST_RELEASE || LocalStorage.getItem('isTestPackage')) Params.isTest = true;
  }
  ZoneMgr.ins().init(App.platCode);
}

function openLoginPanel(isReplace = false) {
  if (isReplace || !Browser.isIOS) Params.initReplace(Params.gid);
  else page.skins = null;
  GameLogin.ins.openLoginPanel();
}

/** The token as it goes into the guide request. */
function preparedToken(token: string): string {
  if (Params.Language === 'zh') return encodeURIComponent(token);
  return Browser.isIOS ? token : decodeURIComponent(token);
}

/** Gets the phone's id and the first sign. */
function identifyPhone(next: () => void) {
  ConchSDK.getIMEI((_command, answer: { IMEI?: string } | false) => {
    if (!answer) return restartAfter(40048);
    App.IMEI = answer.IMEI || storedPhoneId();
    App.SendImei();
    sign(next);
  });
}

function storedPhoneId(): string {
  const stored = LocalStorage.getItem('IMEI');
  if (stored) return stored;
  const id = String(Date.now());
  LocalStorage.setItem('IMEI', id);
  return id;
}

function sign(next: () => void) {
  App.time = ConchSDK.getSign((_command, answer) => {
    if (!answer.ret) return restartAfter(40049);
    App.sign = answer.sign;
    next();
  });
}

/** Where the shell fails to answer only a new start can help; the panel would show nothing to press. */
function restartAfter(text: number) {
  App.alert2(LangControl.getI18(text), () => App.refresh());
}
