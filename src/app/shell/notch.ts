/*
 * Works out how much room the interface must leave for a notch or a large camera. A mini-game
 * host's safe area decides first; without one, hasNotch goes through device names, the shell's
 * report, the kind of browser and the shape of the view. hasNotch is not a mere question: on some
 * branches it writes Params.LiuHai_ADD_HEIGHT. Ratios are taken from the current view, so answers
 * can change when a phone is unfolded or turned.
 */
import { Browser } from 'engine';
import { App } from '../App';
import { Params } from '../Params';

/** What the shell's JSON text tells of the phone. */
export interface DeviceInfo {
  phonemodel?: string;
  os?: string;
  osversion?: string;
  devicename?: string;
}

/** The part of a mini-game host's system information that decides on notches. */
interface SystemInfo {
  model?: string;
  platform?: string;
  statusBarHeight?: number;
  safeArea?: { top?: number; bottom?: number; height?: number; width?: number };
}

const FOLDABLES = ['PEUM00', 'PGU110'];
const NOTCHED_IPHONES = ['iPhone14,7', 'iPhone14,8', 'iPhone15,2', 'iPhone15,3'];
const LARGE_CAMERAS = ['RLI-AN00', 'RLI_N29', 'TAH-AN00', 'TAH-N29', 'TAH-AN00m', 'RHA-AN00m', ...FOLDABLES];
/** Phones that have a notch when their view is taller than this ratio, that is, when it reaches behind the notch. */
const NOTCHED_ANDROIDS: [model: RegExp, ratio: number][] = [
  [/^PAC[MT]00$/, 2270 / 1080],
  [/^PBCM[13]0$|PCHM/, 2330 / 1080],
  [/vivo X2/, 2270 / 1080],
  [/^COL-[AT]L[01]0$/, 2140 / 1080],
  [/^EML-[AT]L00$/, 1.95],
];

export function readDeviceInfo(): DeviceInfo {
  try {
    // A missing shell or an empty text reads as an empty object, and so does a text that is no
    // JSON, so a broken report does not stop the caller.
    return JSON.parse(Browser.native?.deviceInfo || '{}');
  } catch {
    return {};
  }
}

export function notchHeight(): number {
  const safeArea = isMiniGame() ? systemInfo().safeArea : undefined;
  // A top of 20 gives 44, one of 50 stays 50, and 0 or none gives 0 without hasNotch being asked.
  if (safeArea) return safeArea.top ? Math.max(safeArea.top, 44) : 0;
  return hasNotch() ? Params._LiuHai_ADD_HEIGHT : 0;
}

export function hasNotch(): boolean {
  const { phonemodel: model = '', devicename = '' } = Params.deviceInfo;
  // Comes before the other tests, since an unfolded view, say 900 by 1000 with ratio 0.9, counts
  // as free of a notch even if the shell reports one.
  if (FOLDABLES.includes(model) && widthToHeight() > 0.83) return false;
  if (model === 'iPhone' && (devicename.includes('iPhone15') || NOTCHED_IPHONES.includes(devicename))) {
    Params.LiuHai_ADD_HEIGHT = 70;
    return true;
  }
  if (isMiniGame() || (Browser.isAndroid && isNotchReported())) return takeStatusBarHeight();
  // A page on a phone may always lie under a notch.
  if (Browser.isMobile && !Browser.native) return true;
  return Params.isWanba ? hasNotchOnQQ(model) : hasNotchByModel(model);
}

/** The shell says so; with status 2 only when the view reaches behind the notch. */
function isNotchReported(): boolean {
  return App.androidNotchStatus === 0 || (App.androidNotchStatus === 2 && fillsRealHeight());
}

function takeStatusBarHeight(): boolean {
  const { platform, model, statusBarHeight } = systemInfo();
  if (!Browser.isMobile && platform === 'windows') return false;
  if (model?.includes('iPhone15')) Params.LiuHai_ADD_HEIGHT = 70;
  else Params.LiuHai_ADD_HEIGHT = Math.max(60, Number(statusBarHeight));
  return true;
}

function hasNotchOnQQ(model: string): boolean {
  const { clientWidth, clientHeight } = Browser;
  // Must precede the ratio test below: 755 / 360 is about 2.10, which would count as a notch.
  if (Browser.userAgent.includes('LYA-AL10') && clientWidth === 360 && clientHeight === 755) return false;
  if (['wanba_ts.105', 'wanba_ts.113', 'weixin.114'].includes(Params.tencent_pf)) return true;
  if (Math.abs(clientHeight - 812) <= 10 && Math.abs(clientWidth - 375) <= 10) return true;
  return heightToWidth() > 1.95 || hasNotchByModel(model);
}

function hasNotchByModel(model: string): boolean {
  if (Params.PID === '602' || (Params.PID === '46' && heightToWidth() > 2.159) || isIphoneX()) return true;
  // A width of 0 would make the ratio infinite and let it pass any limit in the table.
  if (!Browser.native || Browser.isIOS || !model || !Browser.clientWidth) return false;
  // PACM00 has the limit 2.10: a view of 1080 by 2280 gives 2.11 and counts, one of 1080 by 2200
  // gives 2.04 and does not.
  return NOTCHED_ANDROIDS.some(([models, ratio]) => models.test(model) && heightToWidth() > ratio);
}

export function bottomHeight(): number {
  if (!isMiniGame()) return notchHeight() > 0 ? 25 : 0;
  const { bottom, height, width } = systemInfo().safeArea ?? {};
  // The limit is about 1.78, so a safe area of 375 by 734 (1.96) gets 25, provided the host also
  // gives a bottom.
  return bottom && height && width && height / width > 1024 / 576 ? 25 : 0;
}

export function isIphoneX(): boolean {
  return Browser.isIOS && heightToWidth() > 2.159;
}

export function isOppoFindN(): boolean {
  return isOpenFoldable(0.83) && App.androidNotchStatus === 2 && fillsRealHeight();
}

export function isLargeCameraModel(): boolean {
  const isAndroidApp = Browser.native !== null && !Browser.isIOS && !isMiniGame();
  return isAndroidApp && LARGE_CAMERAS.includes(Params.deviceInfo.phonemodel ?? '');
}

export function isHuaweiLargeCam(): boolean {
  const ratio = widthToHeight();
  // The upper limit is about 0.957: a ratio of 0.92 fits, 0.96 does not.
  return ratio > 0.88 && ratio < 2200 / 2300 && (Browser.antiMiniGame || isLargeCameraModel());
}

export function isOppoLargeCam(): boolean {
  return isOpenFoldable(1) && (Browser.antiMiniGame || isLargeCameraModel());
}

/** The WeChat or QQ, Alipay or ByteDance host. */
function isMiniGame(): boolean {
  return Browser.onMiniGame || Browser.onAlipayMiniGame || Browser.ttMiniGame;
}

/** A folding phone, opened to a view wider than this ratio. */
export function isOpenFoldable(ratio: number): boolean {
  return FOLDABLES.includes(Params.deviceInfo.phonemodel ?? '') && widthToHeight() > ratio;
}

function fillsRealHeight(): boolean {
  return Math.abs(App.androidRealHeight - Browser.clientHeight) <= 10;
}

function widthToHeight(): number {
  return Browser.clientWidth / Browser.clientHeight;
}

function heightToWidth(): number {
  return Browser.clientHeight / Browser.clientWidth;
}

function systemInfo(): SystemInfo {
  const hosts = globalThis as unknown as Record<string, { getSystemInfoSync?(): SystemInfo } | undefined>;
  // The first global that exists is taken, even if it cannot tell its system information; the
  // result is then an empty object. Nothing is kept, so each call asks the host again.
  const host = hosts.qq ?? hosts.wx ?? hosts.qg ?? hosts.my ?? hosts.tt;
  return host?.getSystemInfoSync?.() ?? {};
}
