type Call = (...args: any[]) => any;
type Calls<Name extends string> = { [name in Name]?: Call };

/** What the launcher calls on a mini-game host's own object. Older hosts lack some of it. */
export type HostApp = Calls<
  | ('getSystemInfoSync' | 'getLaunchOptionsSync' | 'getNetworkType' | 'onNetworkStatusChange' | 'getBatteryInfo')
  | ('onError' | 'onShow' | 'setKeepScreenOn' | 'showLoading' | 'hideLoading' | 'showModal' | 'alert')
  | ('exitProgram' | 'exitMiniProgram' | 'restartMiniProgram' | 'restartMiniProgramSync')
  | ('loadSubpackage' | 'loadFont' | 'onTouchEnd' | 'offTouchEnd' | 'checkScene')
  | ('showShareMenu' | 'onShareAppMessage' | 'shareAppMessage' | 'showSharePanel')
  | ('createRewardedVideoAd' | 'createRewardedAd' | 'createVideo' | 'reportScene' | 'request')
  | ('requestSubscribeMessage' | 'getSetting' | 'openSetting' | 'setClipboardData' | 'setClipboard')
  | 'openCustomerServiceConversation'
>;

/** The maker's SDK for these hosts. */
export type MakerSdk = Calls<
  | ('login' | 'pay' | 'dataReport' | 'getRemainder' | 'getIOSGameLink' | 'checkLimit' | 'setShare' | 'share')
  | ('createRewardedVideoAd' | 'showRewardedVideoAd' | 'initSubscribe' | 'showSubscribe')
>;

export type AdvertSdk = Calls<
  'adSceneReach' | 'rewardedVideoAdCreate' | 'rewardedVideoAdShow' | 'rewardedVideoAdDestory'
>;

interface HostGlobals {
  wx?: HostApp;
  qq?: HostApp;
  my?: HostApp;
  tt?: HostApp;
  VLSDK?: MakerSdk;
  /** For the Alipay host. */
  ALISDK?: MakerSdk;
  ADSDK?: AdvertSdk;
  /** Parses XML where the host cannot. */
  Parser?: unknown;
  /** Prepares the tables of the main package whose script ran last. */
  loadTableData?: (done: () => void) => void;
  /** The canvas of the sub-context that shows friends' data. */
  sharedCanvas?: HTMLCanvasElement;
  /** The build's skins come from elsewhere. */
  g_skinUrl?: string;
  skins?: unknown;
  /** Classes and layouts of this build go by other names. */
  iswxLoginMark?: boolean;
  alert?: (text: string) => void;
}

/** What mini-game hosts and their builds define as globals; any of it may be missing. */
export const hostGlobals = globalThis as unknown as HostGlobals;

/** The host's raw touch event, in pixels of its window. */
export interface HostTouchEvent {
  changedTouches: { clientX: number; clientY: number }[];
}

/** How a player came into the game. */
export interface LaunchOptions {
  scene?: number | string;
  query?: Record<string, string>;
}
