import { EventDispatcher, Handler, type HostAdapter, IMiniFileMgr, MiniCacheMgr, URL } from 'engine';
import { App } from './App';
import { EngineSetup } from './EngineSetup';
import { Global } from './Global';
import { miniBridge } from './hosts';
import { CacheClearing, deleteOrphans } from './mini/CacheClearing';
import { type HostApp, hostGlobals } from './mini/hostApi';
import type { MiniHostBridge } from './mini/MiniHostBridge';
import * as nameTable from './mini/nameTable';
import { preLoadMiniVer, queueLoadScript } from './mini/versionFile';
import { AUDIT_SERVERS, Params } from './Params';
import { maskSecrets } from './reporting/secrets';
import { shareTitles } from './texts/shareTitles';

const NETWORKS: Record<string, number> = { none: 0, wifi: 1, '2g': 2, '3g': 3, '4g': 4, unknown: 5 };
/** Their status bar is lower than their notch. */
const DEEP_NOTCHES = ['LIO-AL00', 'LIO-AN00'];
/** Games with share titles and pictures of their own. */
const SHARING_GAMES = ['1018213', '1020226', '1020242', '1020295'];
/** After its first time, an error is reported at every 200th. */
const REPORT_EVERY = 200;

export type ReportAnswer = (answer?: { msg?: string }) => void;

/** What the bridges to the mini-game hosts share. */
export class PlatformMiniBase extends EventDispatcher {
  /** The bridge that initialised last. */
  static inst: MiniHostBridge | null = null;
  static deviceInfo: Record<string, any> | null = null;
  /** Kind of network as the game server counts them: 0 none, 1 Wi-Fi, 2 to 4 mobile, 5 unknown. */
  static networkType = 0;

  /** The short form of a class, table or layout name, in builds that have one, and the way back. */
  static getWxStr = nameTable.getWxStr;
  static getValue = nameTable.getValue;
  static initUiAndCfgTable = nameTable.initUiAndCfgTable;

  static get keyMap(): Map<string, string> | null {
    return nameTable.names.short;
  }
  static get mapKey(): Map<string, string> | null {
    return nameTable.names.long;
  }

  static getGid(): string {
    return Params.gid === 'local' ? SHARING_GAMES[0] : Params.gid;
  }
  static getShareTile(gid: string): readonly string[] {
    return SHARING_GAMES.includes(gid) ? shareTitles : [];
  }
  static getShareTitle(): string | undefined {
    return pick(PlatformMiniBase.getShareTile(PlatformMiniBase.getGid()));
  }
  static getShareImgs(): string {
    const isOwn = SHARING_GAMES.includes(PlatformMiniBase.getGid());
    return URL.basePath + (isOwn ? `img/share_${pick([1, 2])}.jpg` : '1.jpg');
  }

  /** Reports an event of the start to the host's SDK. */
  static dataReport(data: Record<string, unknown>, callback?: ReportAnswer) {
    miniBridge()?.report(data, callback);
  }

  private readonly clearing = new CacheClearing(this);

  get mini(): HostApp | undefined {
    const { tt, my, qq, wx } = hostGlobals;
    return tt ?? my ?? qq ?? wx;
  }
  /** The engine's side of this host. */
  get adapter(): HostAdapter | null {
    return null;
  }
  /** The host's dialog with one button; each host has its own. */
  showModal(_text: string, _title?: string, _closed?: () => void, _button?: string) {}
  /** The host's login; each host has its own. */
  sdkLogin(_next: () => void) {}

  /** The set-up that each bridge starts with. */
  baseInit() {
    App.useHttps = true;
    MiniCacheMgr.getVersion = (path) => Global.getVersion(path);
    MiniCacheMgr.setLogFun(EngineSetup.sendError);
    hostGlobals.alert = (text) => this.showModal(text);
    this.setKeepScreenOn();
    this.readDevice();
    const share = { title: PlatformMiniBase.getShareTitle(), imageUrl: PlatformMiniBase.getShareImgs() };
    for (const sdk of [hostGlobals.VLSDK, hostGlobals.ALISDK]) sdk?.setShare?.(share, () => {});
    this.reportErrors();
  }

  private readDevice() {
    const { mini } = this;
    if (!mini) return;
    const device = mini.getSystemInfoSync?.() ?? {};
    PlatformMiniBase.deviceInfo = device;
    Params.LiuHai_ADD_HEIGHT = DEEP_NOTCHES.includes(device.model) ? 100 : device.statusBarHeight;
    const take = ({ networkType }: { networkType: string }) => {
      PlatformMiniBase.networkType = NETWORKS[networkType] ?? PlatformMiniBase.networkType;
    };
    mini.getNetworkType?.({ success: take });
    mini.onNetworkStatusChange?.((change: { isConnected: boolean; networkType: string }) => {
      take(change.isConnected ? change : { networkType: 'none' });
    });
  }

  private reportErrors() {
    const counts = new Map<string, number>();
    // Alipay hands over two texts, the others one record.
    this.mini?.onError?.((error: string | { message?: string; stack?: string }, trace?: string) => {
      const { message = '', stack } = typeof error === 'string' ? { message: error, stack: trace } : error;
      const count = message ? (counts.get(message) ?? 0) + 1 : 0;
      counts.set(message, count);
      if (count > 1 && count % REPORT_EVERY !== 0) return;
      const text = `error=${message}${stack ? `\n${stack}` : ''}&aerr=${count}`;
      console.log(maskSecrets(text));
      App.sendError(text);
    });
  }

  setKeepScreenOn() {
    this.mini?.setKeepScreenOn?.({ keepScreenOn: true });
  }

  queueSdkLogin(next: () => void) {
    if (hostGlobals.g_skinUrl) hostGlobals.skins = {};
    this.sdkLogin(next);
  }
  queueLoadScript(next: () => void) {
    queueLoadScript(next);
  }
  preLoadMiniVer(callback: () => void) {
    preLoadMiniVer(callback);
  }

  /** Starts the mini-program anew once the player has read why; on a desktop he starts it himself. */
  refresh(text: string) {
    const { mini } = this;
    const { platform } = (hostGlobals.wx ?? mini)?.getSystemInfoSync?.() ?? {};
    const exit = mini?.exitProgram ?? mini?.exitMiniProgram;
    const restart = mini?.restartMiniProgramSync ?? mini?.restartMiniProgram ?? exit;
    const action = () => (['windows', 'mac'].includes(platform) ? exit : restart)?.call(mini, {});
    // Without a reason the player has just confirmed a message.
    if (!text || text === 'null') action();
    else this.showModal(text, undefined, action);
  }

  /** The host's loading toast. */
  showLoading(title: string) {
    this.mini?.showLoading?.({ title });
  }
  hideLoading() {
    this.mini?.hideLoading?.({});
  }
  /** A toast that goes by itself. */
  showShortly(text: string) {
    this.showLoading(text);
    setTimeout(() => this.hideLoading(), 1000);
  }

  /** Deletes every cached file; the player then starts the client anew. */
  clearAllFile(showCountdown = false, restart = true) {
    this.clearing.start(showCountdown, restart);
  }
  /** Deletes files that the cache has forgotten, and the oldest of the others. */
  onClearCacheRes() {
    this.checkFileMorethan();
    IMiniFileMgr.onClearCacheRes();
  }
  checkFileMorethan(callback?: (count: number) => void) {
    deleteOrphans(callback);
  }
  /** Deletes cached files of outdated versions. */
  deleteUnVerFiles(callback?: () => void) {
    this.adapter?.deleteUnVerFile(callback && Handler.create(null, callback));
  }
  /** Whether the host's file cache has found its list of files in order. */
  get isCacheListRead(): boolean {
    return this.adapter?.isParseSuc ?? true;
  }

  /** Battery and network, in the form of the phone app's answers. */
  getSignalInfo(callback: (command: string, data: { battery: number; signal: number; network: number }) => void) {
    const success = ({ level }: { level: number }) =>
      callback('getSignalInfo', { battery: level, signal: 4, network: PlatformMiniBase.networkType });
    setTimeout(() => this.mini?.getBatteryInfo?.({ success }), 100);
  }

  /** A store reviews the client on this server. */
  getIsTishenSer(): boolean {
    return AUDIT_SERVERS.includes(Params.SERVER);
  }

  share(data: Record<string, unknown>, next: () => void) {
    for (const sdk of [hostGlobals.VLSDK, hostGlobals.ALISDK]) {
      if (!sdk?.share) continue;
      data.title = PlatformMiniBase.getShareTitle();
      data.imageUrl = PlatformMiniBase.getShareImgs();
      data.pid ||= Params.PID;
      data.gid ||= Params.gid;
      sdk.share(data, () => {});
      setTimeout(next, 1000);
    }
  }
}

export function pick<Item>(list: readonly Item[]): Item {
  return list[Math.floor(Math.random() * list.length)];
}
