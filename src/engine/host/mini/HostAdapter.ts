import { Handler } from '../../core/Handler';
import { Browser } from '../Browser';
import { connectHost } from './connectHost';
import { IMiniAdapter } from './IMiniAdapter';
import { type CachedFile, type FilesList, IMiniFileMgr } from './IMiniFileMgr';
import { MiniCacheMgr } from './MiniCacheMgr';
import { type CacheOwner, MiniFileMgr } from './MiniFileMgr';
import type { HostSystemInfo, MiniHost } from './MiniHost';

const CACHE_DIRECTORY = '/gameCache';

/** Fits the engine to one mini-game host, and starts its file cache. */
export class HostAdapter implements CacheOwner {
  readonly files = new MiniFileMgr(this);
  autoCacheFile = true;
  /** This is the sub-context that shows friends' data; it has no file cache. */
  isZiYu = false;
  /** That sub-context hears of changes in the cache. */
  isPosMsgYu = false;
  /** The list of the cache was there and good. */
  isParseSuc = false;
  systemInfo: HostSystemInfo | null = null;
  /** Engine values that the start has replaced. */
  EnvConfig: Record<string, unknown> | null = null;
  window: typeof globalThis | null = null;
  /** What one eviction frees at least, in bytes. */
  minClearSize = 10 * 1024 * 1024;
  readonly nativefiles = ['font/FZCuYuan-M03S.ttf', 'font/FZZhunYuan-M02S.ttf'];
  _inited = false;

  constructor(
    private readonly global: 'wx' | 'tt' | 'my',
    /** Its mark in the user agent. */
    readonly marker: string,
    readonly forgetsUndeleted = false,
  ) {}

  get host(): MiniHost {
    return (globalThis as unknown as Record<string, MiniHost>)[this.global];
  }

  /** Only the first call counts, and only in the adapter's own host. `ready` runs when the list of the cache is read. */
  init(isPosMsg = false, isSon = false, ready: (() => void) | null = null) {
    if (this._inited) return;
    this._inited = true;
    this.window = globalThis;
    if (!Object.hasOwn(globalThis, this.global) || !Browser.userAgent.includes(this.marker)) return;
    this.isZiYu = isSon;
    this.isPosMsgYu = isPosMsg;
    this.EnvConfig = { pixelRatioInt: 0 };
    this.bind();
    if (!this.isZiYu) {
      const directory = this.host.env.USER_DATA_PATH + CACHE_DIRECTORY;
      this.files.fileNativeDir = directory;
      this.files.existDir(directory, Handler.create(this, this.onMkdirCallBack, [ready]));
    }
    this.systemInfo = this.host.getSystemInfoSync();
    connectHost(this.host);
  }

  /** From now on the rest of the client reaches this host. */
  private bind() {
    const { logToSer } = IMiniFileMgr;
    MiniCacheMgr.adapterImplements(IMiniAdapter, this);
    MiniCacheMgr.adapterImplements(IMiniFileMgr, this.files);
    if (logToSer) IMiniFileMgr.logToSer = logToSer;
  }

  /** Takes the list of the last run; a cache without a good one is deleted. */
  onMkdirCallBack(ready: (() => void) | null, failed: number, result?: { data: string }) {
    this.isParseSuc = false;
    if (failed || !result) return this.deleteBadCache(5, ready);
    console.log('__onMkdirCallBack', 1);
    try {
      this.files.takeList(result.data);
    } catch {
      return this.deleteBadCache(4, ready);
    }
    this.isParseSuc = true;
    console.log('__onMkdirCallBack', this.files.getCacheUseSize() ? 3 : 2);
    ready?.();
  }

  protected deleteBadCache(reason: number, ready: (() => void) | null) {
    console.log('__onMkdirCallBack', reason);
    this.files.deleteAll(Handler.create(this, this.deleteAllComplete, [ready]));
  }

  deleteAllComplete(ready: (() => void) | null) {
    ready?.();
  }

  readDir(handler: Handler) {
    this.files.readDir(this.files.fileNativeDir ?? '', handler);
  }

  getFileList(): FilesList {
    return this.files.filesListObj;
  }

  /** Deletes cached files of outdated versions. */
  deleteUnVerFile(handler?: Handler | null) {
    this.files.deleteOutdated(handler);
  }

  getUrlEncode(url: string, type: string): string {
    return MiniCacheMgr.getUrlEncode(url, type);
  }
}

class AlipayAdapter extends HostAdapter {
  override getUrlEncode(_url: string, type: string): string {
    return type === 'arraybuffer' ? '' : 'utf8';
  }

  /** This host's start does not wait for the deletion. */
  protected override deleteBadCache(reason: number, ready: (() => void) | null) {
    super.deleteBadCache(reason, null);
    ready?.();
  }

  /** Here old versions stay until an eviction. */
  override deleteUnVerFile(handler?: Handler | null) {
    handler?.run();
  }

  remove(url: string, handler?: Handler | null) {
    this.files.deleteFile('', url, handler, '', 0);
  }
  removeAll() {
    this.files.deleteAll();
  }
  hasNativeFile(url: string): boolean {
    return this.files.isLocalNativeFile(url);
  }
  getFileInfo(url: string): CachedFile | null {
    return this.files.getFileInfo(url);
  }
  exitMiniProgram() {
    this.host.exitProgram?.();
  }
}

/** WeChat and QQ. */
export const MiniAdpter = new HostAdapter('wx', 'MiniGame');
export const ALIMiniAdapter = new AlipayAdapter('my', 'AlipayMiniGame');
/** ByteDance. */
export const TTMiniAdapter = new HostAdapter('tt', 'Toutiao', true);
