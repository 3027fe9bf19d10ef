import { Browser, LocalStorage, stage, Text } from 'engine';
import { ConchSDK } from './ConchSDK';
import { GameLogin } from './GameLogin';
import { LangControl } from './LangControl';
import { page } from './page';
import { settings } from './settings';
import * as notch from './shell/notch';
import { parseDeviceLanguage } from './start/language';
import { initReplace, replacedPath } from './start/skinReplacement';

/** Servers on which stores review the client. */
export const AUDIT_SERVERS = [90001, 90003, 90006];

/** The launch parameters of this run: edition, channel, server, account, phone and switches. */
export class Params {
  static plat_zh = 'Morvik';
  static plat_tw = 'taiwan';
  static plat_global = 'global';
  static plat_vn = 'lorathai';
  /** The edition of this run, one of the four above. */
  static gamePlat = 'global';

  /** Game id of the channel package. */
  static gid = '';
  /** Package id. */
  static PID = 'test';
  static userAccount = '';
  static SERVER = 1;
  static serverName = '';
  static IP = settings.developmentServer;
  static PORT: number | string = 22222;
  static OP = 'Morvik';
  static REFERER = 'Morvik';
  static TIME: number | string = 0;
  static SIGN = '';
  static zoneid = 1;
  /** Folder suffix of the mini-game packages: "new" or empty. */
  static jsPath = '';
  /** 0 switches the click stream off. */
  static clickStream = 1;
  static channelqueryurl = '';
  static userNickName: string | null = null;

  static appPackageName: string | null = null;
  static readonly oneStorePackage = settings.oneStorePackage;
  static isCanScanCode = false;
  /** Id of this phone at the push service. */
  static clientid = '';
  static canSendClientid = false;
  /** Requests, answers and connection steps go to the console. */
  static isTest = false;
  static isPcLaunch = false;
  static sdkInit = false;
  static sdkLogin = false;
  static isCfgInited = false;
  static isSubModuleLoaded = false;
  /** The player has accepted the privacy terms. */
  static isSelectPrivacy = true;
  /** While true, nobody can pay. */
  static StoragePayType = false;
  static isNoMass = false;

  /** Set only by pages of the QQ channels. */
  static CHANNEL_SING: string | null = null;
  static tencent_gid = '';
  static tencent_platform = 0;
  static tencent_openid = '';
  static tencent_openkey = '';
  static tencent_pf = '';
  static tencent_app = '';
  static tencent_qua = '';
  static tencent_via = '';
  static QQBSOpenId = '';
  static QQBSToken = '';
  static QQBSRefreshToken = '';
  static QQBSTokenEndTime: number | string = 0;
  static QQBSRspsig = '';
  static QQBSAppID = '';

  static subscribe_switch = '';
  static shared_switch = 'other';
  static wx_is_subscribe = '';
  static shareGm = false;

  /** Above 0 it alone decides `isAuditing`; 1 is yes. */
  static debugAuditing = 0;
  /** Other than -1 they replace the strikes of a box fight and their time. */
  static ATTACK_COUNT = -1;
  static ATTACK_TIME = -1;
  static PLAYER_RUN_ACT_DEFAULT_TIME = 280;
  static MONSTER_RUN_ACT_DEFAULT_TIME = 200;

  static _LiuHai_ADD_HEIGHT = 46;
  static s_deviceInfo: notch.DeviceInfo | null = null;

  static isReplace = false;
  static replaceUrls: Record<string, string> | null = null;

  static _language: string | null = null;
  /** Language names of the overseas shell. */
  static reportSDK: Record<string, string> = { zh: 'ZH', zh_gb: 'ZH', zh_tw: 'TW', en: 'EN', vn: 'VN', td: 'TH' };
  /** Language names of the notice files. */
  static noticeCodes: Record<string, string> = {
    zh: 'zh-CN',
    zh_gb: 'zh-CN',
    zh_tw: 'zh-TW',
    en: 'en',
    vn: 'vi',
    td: 'th',
  };

  private static paySwitch = 1;
  /** Made when first asked for, unless the page has set its own. */
  private static made: { myServer?: string; test?: string[]; hosts?: Record<string, boolean> } = {};

  /** What a player is known by on this server. */
  static get account(): string {
    return `${Params.SERVER}_${Params.userAccount}`;
  }

  static get isHwPlat(): boolean {
    return [Params.plat_tw, Params.plat_global, Params.plat_vn].includes(Params.gamePlat);
  }
  static get isChinaPlat(): boolean {
    return !Params.isHwPlat;
  }
  /** The run of a developer page. */
  static get isDebugMode(): boolean {
    return page.tempServer !== undefined;
  }

  /** A store reviews the client on this server. */
  static get isAuditing(): boolean {
    if (Params.debugAuditing > 0) return Params.debugAuditing === 1;
    return Params.isHwPlat ? Params.SERVER === AUDIT_SERVERS[0] : AUDIT_SERVERS.includes(Params.SERVER);
  }
  static get isMainAuditing(): boolean {
    return Params.SERVER === 99981;
  }

  /** 1: players can pay. */
  static get m_paySwitch(): number {
    return Params.StoragePayType ? 0 : Params.paySwitch;
  }
  static set m_paySwitch(value: number) {
    if (value === Params.paySwitch) return;
    Params.paySwitch = value;
    stage.event('PAY_SWITCH_CHANGE');
  }

  /** Name of the zone that holds the account's own servers. */
  static get ZONE_MY_SERVER(): string {
    Params.made.myServer ??= LangControl.getI18(30092);
    return Params.made.myServer;
  }
  static set ZONE_MY_SERVER(name: string) {
    Params.made.myServer = name;
  }
  /** Zones that the server list always shows. */
  static get TEST_ZONES(): string[] {
    Params.made.test ??= [Params.ZONE_MY_SERVER, '主干', '服务端', '测试服', ...settings.testZones];
    return Params.made.test;
  }
  static set TEST_ZONES(names: string[]) {
    Params.made.test = names;
  }

  static get defaultLang(): string {
    if (Params.gamePlat === Params.plat_global) return 'en';
    if (Params.gamePlat === Params.plat_tw) return 'zh_tw';
    return Params.gamePlat === Params.plat_vn ? 'vn' : 'zh';
  }

  /** The languages of this edition, code → code. */
  static get supportLang(): Record<string, string> {
    if (Params.gamePlat === Params.plat_vn) return { zh: 'zh', zh_gb: 'zh_gb', en: 'en', vn: 'vn' };
    return Params.isHwPlat ? { zh: 'zh', zh_gb: 'zh_gb', en: 'en', zh_tw: 'zh_tw' } : { zh: 'zh', zh_gb: 'zh_gb' };
  }

  /** Code of the player's language. Overseas editions have a Simplified Chinese of their own, "zh_gb". */
  static get Language(): string {
    const language = Params._language || Params.defaultLang;
    Params._language = language === 'zh' && Params.isHwPlat ? 'zh_gb' : language;
    return Params._language;
  }

  static set setCurLang(code: string) {
    Params._language = Params.supportLang[code] ? code : Params.defaultLang;
  }

  static set initLangType(value: string) {
    const { supportLang } = Params;
    const code = Object.keys(supportLang).find((key) => supportLang[key] === value);
    if (code) {
      console.log(`手机返回setcurLang:${code}`);
      Params.setCurLang = code;
    } else Params._language = Params.defaultLang;
  }

  /** Chooses the language: that of the last run, else the phone's; the main edition has one only. */
  static initSystemLanguage() {
    if (!Params.sdkInit) return;
    const stored = LocalStorage.getItem('language_key');
    const { systemLanguage } = page;
    console.log('initSystemLanguage', Params.gamePlat, stored, systemLanguage);
    if (!Params.isHwPlat) Params._language = Params.defaultLang;
    else if (stored) Params.initLangType = stored;
    else if (systemLanguage) Params.setCurLang = parseDeviceLanguage(systemLanguage);
    else Params.initLangType = Params.defaultLang;
    Text.Language = Params.Language;
    GameLogin.ins.langChangeHandler();
    Params.setSdkLanguage();
  }

  /** Tells the overseas shell the language. */
  static setSdkLanguage(code = Params.Language) {
    if (Params.isHwPlat) ConchSDK.setSdkLanguage(Params.reportSDK[code] ?? 'EN');
  }

  static getNoticeCode(code: string): string {
    return Params.noticeCodes[code] ?? 'en';
  }

  static isWx(): boolean {
    return 'wx' in globalThis && !('qq' in globalThis);
  }
  static isWxSer(): boolean {
    const { onVVMiniGame, onAlipayMiniGame, ttMiniGame, onMiniGame } = Browser;
    return onVVMiniGame || onAlipayMiniGame || ttMiniGame || (onMiniGame && ['484', '442'].includes(Params.PID));
  }
  static isHuaWei(): boolean {
    return Params.gid === '1002997' && Params.PID === '17';
  }
  static isYingYongBao(): boolean {
    return Params.gid === '1002997' && Params.PID === '41';
  }
  static get isAppleStore(): boolean {
    return Browser.native !== null && Browser.isIOS && Params.PID === '46';
  }
  static get isOneStorePackage(): boolean {
    return Params.appPackageName === Params.oneStorePackage;
  }
  static get isWanba(): boolean {
    return Params.CHANNEL_SING === 'tencent';
  }
  static get isConnerForbid(): boolean {
    const { onMiniGame, onAlipayMiniGame, ttMiniGame } = Browser;
    return onMiniGame || onAlipayMiniGame || ttMiniGame || Params.tencent_pf === 'wanba_ts.105';
  }

  /** Which of the hosts that switches name this run is in. */
  static get subscribeList(): Record<string, boolean> {
    const { userAgent } = Browser;
    Params.made.hosts ??= {
      wx: userAgent.includes('MicroMessenger'),
      qq: userAgent.includes('MQQBrowser'),
      other: true,
    };
    return Params.made.hosts;
  }
  static set subscribeList(hosts: Record<string, boolean>) {
    Params.made.hosts = hosts;
  }
  /** Whether one of the hosts in a comma-separated list is this one. */
  static isHavePl(list: string): boolean {
    const hosts = Params.subscribeList;
    return list.split(',').some((key) => hosts[key] === true);
  }
  /** Extra text of the game login. */
  static get ext(): string {
    return Params.isHavePl(Params.subscribe_switch) ? `wxsubscribe:${Params.wx_is_subscribe}` : '';
  }
  static get isSubscribe(): boolean {
    return Params.shareGm || (!Params.tencent_app && Params.isHavePl(Params.subscribe_switch));
  }
  static get isShared(): boolean {
    if (Params.shareGm || page.isQQBrowserTest?.() === true) return true;
    return !Params.tencent_app && Params.isHavePl(Params.shared_switch);
  }

  /** What the shell tells of the phone; empty elsewhere. */
  static get deviceInfo(): notch.DeviceInfo {
    Params.s_deviceInfo ??= notch.readDeviceInfo();
    return Params.s_deviceInfo;
  }
  static get phoneModel(): string {
    return Params.deviceInfo.phonemodel ?? '';
  }
  static get phoneOs(): string {
    return (Params.deviceInfo.os ?? '') + (Params.deviceInfo.osversion ?? '');
  }

  /** How far top bars move down for a notch, in stage units. */
  static get LiuHai_ADD_HEIGHT(): number {
    return notch.notchHeight();
  }
  static set LiuHai_ADD_HEIGHT(height: number) {
    if (height) Params._LiuHai_ADD_HEIGHT = height;
  }
  static get isLiuHai(): boolean {
    return notch.hasNotch();
  }
  /** How far panels at the bottom stay away from the edge. */
  static get BOTTOM_HEIGHT(): number {
    return notch.bottomHeight();
  }
  static get isIphoneX(): boolean {
    return notch.isIphoneX();
  }
  static get isOppoFindN(): boolean {
    return notch.isOppoFindN();
  }
  static get oppoFindNLiuhai(): number {
    return Params.isOppoFindN ? 70 : Params.LiuHai_ADD_HEIGHT;
  }
  static get isHuaweiLargeCamModel(): boolean {
    return notch.isLargeCameraModel();
  }
  static get isHuaweiLargeCam(): boolean {
    return notch.isHuaweiLargeCam();
  }
  static get isOppoLargeCam(): boolean {
    return notch.isOppoLargeCam();
  }
  /** A hook for tracing the notch rules. */
  static LiuHaiLogPrint(_text: string) {}

  /** Takes the skins of a channel, when the page brings some for it. */
  static initReplace(gidText: string) {
    initReplace(gidText);
  }
  static getReplaceUrl(path: string): string {
    return replacedPath(path);
  }

  static getRandomName(isBoy: boolean, withSurname = true): string {
    const surname = withSurname ? pick(LangControl.firstNames) : '';
    return surname + pick(isBoy ? LangControl.boyNames : LangControl.girlNames);
  }

  /** Puts the values into "{0}", "{1}" ... */
  static format(pattern: string, ...values: unknown[]): string {
    return pattern.replace(/\{(\d+)\}/g, (placeholder, index) =>
      index in values ? String(values[index]) : placeholder,
    );
  }

  /** Shows a number in the pictures of a container and gives its right edge. */
  static setNum(container: { childCount: number; getChildAt(i: number): any }, number: number, skinPattern: string) {
    const digits = String(number);
    let right = 0;
    for (let i = 0; i < container.childCount; i++) {
      const digit = container.getChildAt(i);
      digit.visible = i < digits.length;
      if (!digit.visible) continue;
      digit.skin = skinPattern.replaceAll('${num}', digits[i]);
      right = digit.x + digit.width;
    }
    return right;
  }
}

function pick(list: readonly string[]): string {
  return list[Math.floor(Math.random() * list.length)];
}
