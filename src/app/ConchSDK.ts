import { Browser } from 'engine';
import { App } from './App';
import { Params } from './Params';
import { page } from './page';

/** Gets the name of the command and what the shell says to it. */
export type ShellCallback = (command: string, data: any) => void;

const JAVA_PACKAGE = 'com.halvex.h5.';

/**
 * Commands to the phone app's shell, which alone can log in, sign, pay and reach the phone. Answers and the shell's own
 * news find their listener by the name of the command, so each name has one at a time. Outside the app nothing happens.
 */
export class ConchSDK {
  /** Name of the shell's class that takes the commands. */
  static bridge: string | null = null;
  static callbacks: Map<string, ShellCallback | null> | null = null;

  static sdkcall(cmd: string, cxt: object, callback: ShellCallback | null) {
    const { native } = Browser;
    if (!native?.callClass) return;
    ConchSDK.bridge ??= className();
    ConchSDK.callbacks ??= new Map();
    ConchSDK.callbacks.set(cmd, callback);
    native.callClass(ConchSDK.bridge, methodName(), JSON.stringify({ cmd, cxt }), takeReply);
  }

  /** Hears what the shell tells unasked. The command itself lets the shell know that somebody listens. */
  static listen(cmd: string, callback: ShellCallback) {
    ConchSDK.sdkcall(cmd, {}, callback);
  }

  static login(callback: ShellCallback) {
    ConchSDK.sdkcall('login', {}, callback);
  }
  static changeAccount(callback: ShellCallback) {
    ConchSDK.sdkcall('changeAccount', {}, callback);
  }
  static getAppConfig(callback: ShellCallback) {
    ConchSDK.sdkcall('getAppConfig', {}, callback);
  }
  /** Has the shell sign a time, which is also the result. Overseas it is the time of the login. */
  static getSign(callback: ShellCallback): string | null {
    const time = Params.Language === 'zh' ? String(Math.floor(Date.now() / 1000)) : App.hw_time;
    const os = /\((iPhone|iPad);/.test(Browser.userAgent) ? 'Ios' : 'Android';
    ConchSDK.sdkcall('getSign', { os, time }, callback);
    return time;
  }
  static getIMEI(callback: ShellCallback) {
    ConchSDK.sdkcall('getIMEI', {}, callback);
  }
  /** Whether the network has IPv6, and the address of the game server in the older form. */
  static checkIpv(url: string, callback: ShellCallback) {
    ConchSDK.sdkcall('checkIpv', { url }, callback);
  }
  static androidRealHeight(callback: ShellCallback) {
    ConchSDK.sdkcall('androidRealHeight', {}, callback);
  }
  /** What the device report knows this phone by. */
  static sendAppPlume(callback: ShellCallback) {
    ConchSDK.sdkcall('sendAppPlume', {}, callback);
  }
  static logoutSwitchAccount(callback: ShellCallback) {
    ConchSDK.sdkcall('logoutSwitchAccount', {}, callback);
  }
  static motivateAdvertising(adId: string, callback: ShellCallback) {
    ConchSDK.sdkcall('motivateAdvertising', { adId }, callback);
  }
  static getProductDetail(productIds: string[], callback: ShellCallback) {
    ConchSDK.sdkcall('getProductDetail', { productIds }, callback);
  }
  static getClip(callback: ShellCallback) {
    ConchSDK.sdkcall('getClip', {}, callback);
  }
  static getSignalInfo(callback: ShellCallback) {
    ConchSDK.sdkcall('getSignalInfo', {}, callback);
  }
  static startAppReview(callback: ShellCallback) {
    ConchSDK.sdkcall('startAppReview', {}, callback);
  }
  static scanCode(callback: ShellCallback) {
    ConchSDK.sdkcall('scanCode', {}, callback);
  }

  static pay(order: object) {
    ConchSDK.sdkcall('pay', order, null);
  }
  /** The player after the login, also as a new one, and at each new level. */
  static submitRoleInfo(role: object) {
    ConchSDK.sdkcall('submitRoleInfo', role, null);
  }
  static creatRoleInfo(role: object) {
    ConchSDK.sdkcall('creatRoleInfo', role, null);
  }
  static upgradeRoleInfo(role: object) {
    ConchSDK.sdkcall('upgradeRoleInfo', role, null);
  }
  static showWebView(url: string) {
    ConchSDK.sdkcall('showWebView', { url }, null);
  }
  /** The shell's own pages for the user agreement and the age notice. */
  static showUAgreement() {
    ConchSDK.sdkcall('showUAgreement', {}, null);
  }
  static showRightAge() {
    ConchSDK.sdkcall('showRightAge', {}, null);
  }
  /** Puts a text on the phone's clipboard. */
  static setClip(content: string) {
    ConchSDK.sdkcall('setClip', { content }, null);
  }
  static trackEvent(eventType: string, param?: object) {
    ConchSDK.sdkcall('trackEvent', { eventType, param }, null);
  }
  static setSdkLanguage(languageId: string) {
    ConchSDK.sdkcall('setSdkLanguage', { languageId }, null);
  }
  static captureScreenFinish(svpath: string) {
    ConchSDK.sdkcall('captureScreenFinish', { svpath }, null);
  }
  static sendedAppPlume() {
    ConchSDK.sdkcall('sendedAppPlume', {}, null);
  }
  static showVLPersonal() {
    ConchSDK.sdkcall('showVLPersonal', {}, null);
  }
  static setShare(shareId: string) {
    ConchSDK.sdkcall('setShare', { shareId }, null);
  }
  static showCommonUrl(url: string, isBrowser = 'n') {
    ConchSDK.sdkcall('showCommonUrl', { url, isBrowser }, null);
  }
  static openUrl(url: string) {
    ConchSDK.sdkcall('openUrl', { url }, null);
  }
  static performFeatureBBS() {
    ConchSDK.sdkcall('performFeatureBBS', {}, null);
  }
  static performFeatureVPlayer() {
    ConchSDK.sdkcall('performFeatureVPlayer', {}, null);
  }
  static userCenter() {
    ConchSDK.sdkcall('userCenter', {}, null);
  }
  static fbShare(data: object) {
    ConchSDK.sdkcall('fbShare', data, null);
  }
  static onlineChat() {
    ConchSDK.sdkcall('onlineChat', {}, null);
  }
  static onShowFAQ() {
    ConchSDK.sdkcall('onShowFAQ', {}, null);
  }
  static traceGameInitSucc() {
    ConchSDK.sdkcall('traceGameInitSucc', {}, null);
  }
  static traceRoleCreation(data: object) {
    ConchSDK.sdkcall('traceRoleCreation', data, null);
  }

  /** The player took another account in the shell's own window. */
  static pushSwitchAccount(callback: ShellCallback) {
    ConchSDK.listen('pushSwitchAccount', callback);
  }
  static pushBackToGameLogin(callback: ShellCallback) {
    ConchSDK.listen('pushBackToGameLogin', callback);
  }
  static pushShowExitDailog(callback: ShellCallback) {
    ConchSDK.listen('pushShowExitDailog', callback);
  }
  static pushGetuiClientId(callback: ShellCallback) {
    ConchSDK.listen('pushGetuiClientId', callback);
  }
  static pushPause(callback: ShellCallback) {
    ConchSDK.listen('pushPause', callback);
  }
  static pushResume(callback: ShellCallback) {
    ConchSDK.listen('pushResume', callback);
  }
  static gameOffline(callback: ShellCallback) {
    ConchSDK.listen('gameOffline', callback);
  }
  static rightAgeImgUrl(callback: ShellCallback) {
    ConchSDK.listen('rightAgeImgUrl', callback);
  }
  static sdkLoginClose(callback: ShellCallback) {
    ConchSDK.listen('sdkLoginClose', callback);
  }
  static captureScreenListen(callback: ShellCallback) {
    ConchSDK.listen('captureScreenListen', callback);
  }
}

function takeReply(text: string) {
  let reply: { cmd?: string; cxt?: unknown } | null;
  try {
    reply = JSON.parse(text);
  } catch {
    return;
  }
  if (reply?.cmd) ConchSDK.callbacks?.get(reply.cmd)?.(reply.cmd, reply.cxt ?? {});
}

function isApple(): boolean {
  return /\((Macintosh|iPhone|iPad);/.test(Browser.userAgent);
}

function className(): string {
  const name = page.g_replaceGid || 'SdkMgr';
  return isApple() ? name : JAVA_PACKAGE + name;
}

function methodName(): string {
  if (!isApple()) return 'OnCall';
  return page.isNewConchSdk ? 'NativeInvoce:' : 'OnCall:';
}
