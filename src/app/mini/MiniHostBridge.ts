import { Bitmap, Browser, type HostAdapter, LocalStorage, Sprite, stage, Texture, timer } from 'engine';
import { App } from '../App';
import { GameLogin } from '../GameLogin';
import { LangControl } from '../LangControl';
import { Params } from '../Params';
import { PlatformMiniBase, type ReportAnswer } from '../PlatformMiniBase';
import { page } from '../page';
import { maskSecrets } from '../reporting/secrets';
import { settings } from '../settings';
import {
  type AdvertSdk,
  type HostApp,
  type HostTouchEvent,
  hostGlobals,
  type LaunchOptions,
  type MakerSdk,
} from './hostApi';
import { Packages } from './Packages';
import { Payment, type PayRules, usualRules } from './Payment';
import { lookUpQuality } from './qualityUser';
import { RewardedAdvert } from './RewardedAdvert';
import { Sharing } from './Sharing';

/** The push notices that a player takes: whether any, and by template "accept" or another word. */
export interface SubscriptionSettings {
  mainSwitch: boolean;
  itemSettings?: Record<string, string>;
}

interface LoginAnswer {
  token: string;
  time: string;
  sign: string;
  refer?: string;
  user?: { uid: string | number; openid: string | number };
  uid?: string | number;
  openid?: string | number;
}

export interface Role {
  personId: unknown;
  nickName: string;
  level: number;
  createTime: unknown;
}

/** What each host's own class adds: its one bridge. */
interface BridgeClass {
  readonly ins: MiniHostBridge;
}

const MOST_RETRIES = 3;
const DESKTOPS = ['windows', 'mac', 'devtools'];
const ACTIVITIES = ['cost', 'come1', 'come2', 'come3'];
const ACTIVITY_KEY = 'activityTime';

/** Login, packages, payment, adverts and sharing, as far as the WeChat, QQ, Alipay and ByteDance hosts agree. */
export abstract class MiniHostBridge extends PlatformMiniBase {
  /** Where the player came into the game from, as the host numbers it. */
  static curScene = 0;
  /** Runs once the scene of the launch is known. */
  static onGetScene: (() => void) | null = null;

  static override dataReport(this: BridgeClass, data: Record<string, unknown>, callback?: ReportAnswer) {
    this.ins.report(data, callback);
  }
  /** Asks for the player's balance, which the stage then raises. */
  static getRemainder(this: BridgeClass) {
    this.ins.sdk?.getRemainder?.(({ remainder }: { remainder: number }) => {
      if (remainder === -1) console.log('查询余额失败');
      else stage.event('getRemainder_back', [remainder]);
    });
  }
  /** Puts the values in place of "{0}", "{1}" ... */
  static format(pattern: string, ...values: unknown[]): string {
    return pattern.replace(/\{(\d+)\}/g, (hole, index) => (index in values ? String(values[index]) : hole));
  }

  isFirstLogin = true;
  /** Failed logins at the SDK since the last good one. */
  tryCount = 0;
  readonly packages = new Packages(this);
  readonly payment = new Payment(this);
  readonly advert = new RewardedAdvert(this);
  readonly sharing = new Sharing(this);

  abstract override get adapter(): HostAdapter;
  /** Files of the font package that this host loads. */
  abstract get fontFiles(): readonly string[];
  /** Whether this is the host that the player is in. */
  protected abstract get isHere(): boolean;

  get isQQ(): boolean {
    return false;
  }
  /** An account of which nothing is known has this quality level; -1: none. */
  protected get usualQuality(): number {
    return -1;
  }
  protected readonly hasOwnSdk: boolean = true;
  readonly advertCall: 'createRewardedVideoAd' | 'createRewardedAd' = 'createRewardedVideoAd';
  readonly advertOptions: object = {};
  /** The SDK's advert is shown when it is made, not when it has loaded. */
  readonly showsAtCreation: boolean = false;
  readonly payRules: PayRules = usualRules;

  get sdk(): MakerSdk | undefined {
    return hostGlobals.VLSDK;
  }
  /** The host object that packages, adverts, subscriptions and the like go through. */
  get services(): HostApp | undefined {
    return this.mini;
  }
  get platCode(): string {
    return App.platCode;
  }
  get offlineSharedData(): { shareCode?: string } {
    return this.sharing.offlineSharedData;
  }

  init() {
    PlatformMiniBase.inst = this;
    this.baseInit();
    const { alternativeDomain } = settings;
    if (alternativeDomain && !App.s_needReplaces.includes(alternativeDomain))
      App.s_needReplaces.push(alternativeDomain);
    this.adapter.init(true, false);
    if (!this.mini) return;
    this.openShareMenu();
    this.sharing.start();
  }

  /** Alipay and ByteDance ask a property of theirs what to share. */
  protected openShareMenu() {
    const { mini } = this;
    if (!mini) return;
    mini.showShareMenu?.({ success() {}, fail() {} });
    mini.onShareAppMessage = this.sharing.message;
  }

  /** The player has come back to the game. */
  onHostShow(_event: LaunchOptions) {}

  queueSdkInit(next: () => void) {
    const { mini } = this;
    if (!mini) return console.error('the object of this host is missing');
    hostGlobals.alert = (text) => App.alert2(text);
    if (!GameLogin.ins.m_loginPanel) {
      Params.initReplace(String(Params.gid));
      GameLogin.ins.openLoginPanel();
    }
    hostGlobals.Parser = page.require?.(`../sdk/${settings.parserModule}`) ?? hostGlobals.Parser;
    if (this.hasOwnSdk) {
      const sdk = page.require?.(`../sdk/${settings.sdkModule}`) as MakerSdk | undefined;
      hostGlobals.VLSDK = sdk ?? hostGlobals.VLSDK;
    }
    this.report({ pid: Params.PID, gid: Params.gid, event_name: 'white_load' });
    const { scene, query = {} }: LaunchOptions = mini.getLaunchOptionsSync?.() ?? {};
    if (!this.isQQ) {
      const host = this.constructor as typeof MiniHostBridge;
      host.curScene = Number(scene) || 0;
      host.onGetScene?.();
    }
    this.setKeepScreenOn();
    this.setQueryByShare(query);
    this.setActivity(query);
    App.USE_LOGIN = Date.now() - App.USE_LOGIN;
    next();
  }

  override sdkLogin(next: () => void) {
    if (this.isFirstLogin) {
      App.USE_LOGIN1 = Date.now();
      App.send('10002');
      GameLogin.ins.setLoading(GameLogin.P_INIT_SDK, LangControl.getI18(20058));
      this.report({ pid: Params.PID, gid: Params.gid, event_name: 'register_arrive' });
    }
    const { sdk } = this;
    if (!sdk?.login) {
      console.error('the SDK of this host is missing');
      return this.giveUpLogin();
    }
    const failed = () => {
      if (this.tryCount >= MOST_RETRIES) return this.giveUpLogin();
      this.tryCount++;
      this.sdkLogin(next);
    };
    const answered = (answer?: LoginAnswer | null) => (answer ? this.takeLogin(answer, next) : failed());
    sdk.login({ pid: Params.PID, gid: Params.gid }, answered, failed);
  }

  private giveUpLogin() {
    App.alert2('SDK初始化失败，请重新启动游戏。', () => App.refresh());
  }

  private takeLogin(answer: LoginAnswer, next: () => void) {
    this.tryCount = 0;
    App.token = encodeURI(answer.token);
    App.time = answer.time;
    App.sign = answer.sign;
    if (!this.isFirstLogin) return this.completeSkdLogin(next);
    this.isFirstLogin = false;
    const { uid, openid } = (this.isQQ ? answer : answer.user) ?? {};
    Params.userAccount = String(uid);
    App.openid = String(openid);
    if (!this.isQQ && answer.refer) App.QualityUserRefer = answer.refer;
    App.send('10003');
    GameLogin.ins.setLoading(GameLogin.P_INIT_SDK_OVER, LangControl.getI18(20059));
    const { model, platform } = this.mini?.getSystemInfoSync?.() ?? {};
    App.phoneModel = model;
    if (DESKTOPS.includes(platform)) Browser.isPc = true;
    const goOn = () => {
      App.USE_LOGIN1 = Date.now() - App.USE_LOGIN1;
      this.completeSkdLogin(next);
    };
    if (App.QualityUserRefer) return lookUpQuality(goOn);
    if (this.usualQuality >= 0) App.QualityUser = this.usualQuality;
    goOn();
  }

  completeSkdLogin(next: () => void) {
    const { QualityUser } = App;
    if (!this.isQQ && this.mini && QualityUser <= 2) App.send(QualityUser === 0 ? '13000' : '13001');
    next();
  }

  loadFont() {
    this.packages.loadFont();
  }
  /** Starts loading the package that fits the selected server. */
  preloadSubpack2() {
    this.packages.preloadSubpack2();
  }
  loadTableDataComplete() {
    this.packages.loadTableDataComplete();
  }
  checkNextStep() {
    this.packages.checkNextStep();
  }
  loadSubpack2(next: () => void) {
    this.packages.loadSubpack2(next);
  }

  /** Finds out whether this player may pay. */
  initPayType(serverId: string, roleId: string, level: string) {
    this.payment.initPayType(serverId, roleId, level);
  }
  updatePayType(serverId: string, roleId: string, level: string) {
    this.payment.updatePayType(serverId, roleId, level);
  }
  /** Pays an order at the host. */
  pay(order: Record<string, unknown>) {
    this.payment.pay(order);
  }
  /** Orders need the channel filled in. */
  get fillsOrders(): boolean {
    return !this.mini;
  }

  /** Notes the activity that a link into the game names. */
  setActivity(query: Record<string, string> = {}) {
    const before = LocalStorage.getJSON(ACTIVITY_KEY);
    LocalStorage.removeItem(ACTIVITY_KEY);
    const params = query.activity;
    if (!ACTIVITIES.includes(params)) return;
    const today = new Date();
    const actTime = `${today.getMonth()},${today.getDate()}`;
    const showPanel = !before?.actTime || (before.actTime !== actTime && params !== 'cost');
    LocalStorage.setJSON(ACTIVITY_KEY, { actTime, params, showPanel });
  }
  setQueryByShare(query: Record<string, string>) {
    this.sharing.setQueryByShare(query);
  }
  setShareData(launch: LaunchOptions) {
    this.sharing.setShareData(launch);
  }

  override showModal(text: string, title = '提示', closed: () => void = () => {}, button = '确定') {
    if (!text) return closed();
    this.openModal({ title, content: maskSecrets(text), buttonText: button, success: closed });
  }
  protected abstract openModal(options: object): void;

  /** Calls the listener inside each raw touch event, where alone the host lets the game ask for things. */
  onTouchEnd(_listener: (event: HostTouchEvent) => void) {}
  offTouchEnd(_listener: (event: HostTouchEvent) => void) {}

  /** Reports an event of the start to the SDK. */
  report(data: Record<string, unknown>, callback?: ReportAnswer) {
    if (!this.isHere) return;
    if (!this.sdk?.dataReport) return console.log(this.noReportText);
    this.sdk.dataReport(data, (answer?: { msg?: string }) => {
      callback?.(answer);
      console.log(`dataReport == ${data.event_name};${answer?.msg}`);
    });
  }
  protected abstract get noReportText(): string;

  /** Shows a rewarded video. `complete` claims the reward; the other two pause the game's music and bring it back. */
  playAdVideo(complete: (() => void) | null, adId?: string, closed?: (() => void) | null, shown?: (() => void) | null) {
    this.advert.play(complete, adId, closed, shown);
  }
  adSceneReach(scene: unknown, callback?: (answer: unknown) => void) {
    callAdvertSdk('adSceneReach', scene, callback);
  }
  rewardedVideoAdCreate(params: object, created?: (answer: unknown) => void, failed?: (error: unknown) => void) {
    callAdvertSdk('rewardedVideoAdCreate', params, created, failed);
  }
  rewardedVideoAdShow(params: object, callback?: (answer: unknown) => void) {
    callAdvertSdk('rewardedVideoAdShow', params, callback);
  }
  rewardedVideoAdDestory(params: object, callback?: (answer: unknown) => void) {
    callAdvertSdk('rewardedVideoAdDestory', params, callback);
  }

  /** Plays a video over the game; a width or height of 0 is the screen's. */
  playVideo(src: string, ended: (code: number) => void, x = 0, y = 0, width = 0, height = 0, autoplay = true) {
    const { screenWidth, screenHeight } = this.services?.getSystemInfoSync?.() ?? {};
    const frame = { x, y, width: width || screenWidth, height: height || screenHeight };
    const look = { controls: false, enableProgressGesture: false, objectFit: 'contain' };
    const video = this.services?.createVideo?.({ ...frame, ...look, autoplay, src });
    video?.onEnded(() => {
      video.destroy();
      ended(1);
    });
  }

  /** The SDK's dialogs for push notices. */
  protected subscribe(call: 'initSubscribe' | 'showSubscribe', scene: unknown, callback: unknown, role: Role) {
    if (!this.sdk?.showSubscribe || !Params.gid) return;
    const { personId, nickName, level, createTime } = role;
    const record = {
      scene,
      pid: Params.PID,
      gid: Params.gid,
      event_name: 'enter_game_by_share',
      dsanme: Params.serverName,
      dsid: Params.SERVER,
      drid: String(personId),
      drname: nickName,
      drlevel: level,
      drtime: createTime,
    };
    this.sdk[call]?.(record, callback);
  }

  /** Offers the player a push notice. `done` gets his answer by template, "accept" when he wants it. */
  abstract RequestSubscribeMessage(
    template: string,
    done: (answers: Record<string, string>) => void,
    failed: (error: { errMsg: string }) => void,
  ): void;

  protected getSetting(callback: (settings: SubscriptionSettings) => void) {
    const success = ({ subscriptionsSetting }: { subscriptionsSetting?: SubscriptionSettings }) => {
      console.log('subscriptionsSetting', subscriptionsSetting);
      if (subscriptionsSetting) callback(subscriptionsSetting);
    };
    this.services?.getSetting?.({ withSubscriptions: true, success });
  }
  protected openSetting(callback: (answer: object) => void) {
    const success = (answer: { authSetting?: object }) => {
      console.log('authSetting', answer.authSetting);
      callback(answer);
    };
    this.services?.openSetting?.({ success });
  }

  sendSmsCode(phone: string, callback: (body: unknown) => void) {
    this.askPhoneService('smsVerifyCode', { token: App.token, phone }, callback);
  }
  bindPhone(phone: string, verifyCode: string, callback: (body: unknown) => void) {
    this.askPhoneService('bindPhone', { token: App.token, phone, verifyCode }, callback);
  }
  hasBindPhone(callback: (isBound: unknown) => void) {
    this.askPhoneService('isBindPhone', { token: App.token }, (body) => {
      if (body?.errcode === 0) callback(body.isBindPhone);
    });
  }
  private askPhoneService(path: string, fields: object, callback: (body: any) => void) {
    const header = { 'content-type': 'application/json' };
    this.services?.request?.({
      url: `${settings.phoneBindingHost}/wxmgame/${path}`,
      data: { ...fields, pid: Params.PID, gid: Params.gid },
      // The hosts call both fields differently.
      header,
      headers: header,
      success: ({ statusCode, status, data }: { statusCode?: number; status?: number; data: unknown }) => {
        if ((statusCode ?? status) === 200) callback(data);
      },
    });
  }

  setClipboardData(text: string) {
    this.mini?.setClipboardData?.({ data: maskSecrets(text), success() {} });
  }
  /** The game server checks texts itself. */
  msgSecCheck(callback: (isFine: number) => void, _text: string) {
    callback(1);
  }
  abstract openCustomerService(callback?: (answer: unknown) => void): void;

  protected reportScene(sceneId: number, costTime: number) {
    this.services?.reportScene?.({
      sceneId,
      costTime,
      dimension: { d1: '暂时无用' },
      success: () => console.log('上报成功'),
      fail: () => console.log('上报失败'),
    });
  }

  /** Shows what the sub-context draws of the player's friends. */
  onLoaded() {
    setTimeout(() => {
      const { sharedCanvas } = hostGlobals;
      if (!sharedCanvas) return;
      const bitmap = new Bitmap(sharedCanvas);
      const view = new Sprite();
      view.graphics.drawTexture(new Texture(bitmap));
      timer.frameLoop(1, view, () => bitmap.releaseResource());
      stage.addChild(view);
    }, 3000);
  }
}

function callAdvertSdk(
  name: keyof AdvertSdk,
  argument: unknown,
  ...callbacks: (((answer: unknown) => void) | undefined)[]
) {
  const { ADSDK } = hostGlobals;
  if (!ADSDK?.[name]) return;
  console.log(`ADSDK.${name} call`);
  ADSDK[name](argument, ...callbacks.map((callback) => (answer: unknown) => callback?.(answer)));
}
