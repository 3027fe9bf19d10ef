import { Handler } from '../../core/Handler';
import type { Loader } from '../../res/Loader';
import { URL } from '../../res/URL';
import { Browser } from '../Browser';
import type { ResponseType } from '../transport';
import { IMiniAdapter } from './IMiniAdapter';
import { IMiniFileMgr } from './IMiniFileMgr';

const MOST_DOWNLOADS = 3;
/** What is worth a second download in the background. */
const KEPT_TYPES = ['png', 'jpg', 'jpeg', 'webp', 'mp3', 'ogg', 'sk', 'ani', 'bin'];

/** Sees to it that loaded files also come into a mini-game host's file cache. */
export class MiniCacheMgr {
  /** Downloads that are not answered yet. */
  static downLoadCount = 0;
  static wait2DownLoadList: string[] = [];
  /** The current version of a path; set by the launcher. */
  static getVersion: ((path: string) => string | undefined) | null = null;

  static get checkIsDownLoadFile(): boolean {
    return IMiniAdapter.autoCacheFile && Browser.antiMiniGame;
  }

  /** Caches what a loader has loaded; for an atlas, its picture. */
  static checkDownLoadFile(loader: Loader, isAtlas = false) {
    if (!MiniCacheMgr.checkIsDownLoadFile) return;
    const { url } = loader;
    if (!isAtlas) MiniCacheMgr.downLoadFile(url);
    else if (url.includes('.json')) MiniCacheMgr.downLoadFile(URL.formatURL(url.replace('.json', '.png')));
  }

  static downLoadFile(url: string, fromQueue = false) {
    const address = URL.formatURL(url);
    if (!KEPT_TYPES.includes(URL.extension(address)) || IMiniFileMgr.getFileInfo(address)) {
      if (!fromQueue) return;
      // The queue moves on with the answers.
      MiniCacheMgr.downLoadCount++;
      MiniCacheMgr.onDownImgCallBack(address, 0);
    } else if (MiniCacheMgr.downLoadCount >= MOST_DOWNLOADS) MiniCacheMgr.wait2DownLoadList.push(address);
    else {
      MiniCacheMgr.downLoadCount++;
      const answered = Handler.create(null, MiniCacheMgr.onDownImgCallBack, [address]);
      IMiniFileMgr.downOtherFiles(address, answered, address, true);
    }
  }

  /** The newest of the waiting files follow once all running downloads have ended. */
  static onDownImgCallBack(_url: string, _code: number, _data?: unknown) {
    MiniCacheMgr.downLoadCount--;
    if (MiniCacheMgr.downLoadCount > 0) return;
    for (let i = 0; i < MOST_DOWNLOADS; i++) {
      const next = MiniCacheMgr.wait2DownLoadList.pop();
      if (next === undefined) return;
      MiniCacheMgr.downLoadFile(next, true);
    }
  }

  /** Hears of the file cache's errors. */
  static setLogFun(log: (text: string) => void) {
    IMiniFileMgr.logToSer = log;
  }

  /** The encoding in which the host reads a file; "" gives raw data. */
  static getUrlEncode(url: string, type: string): string {
    if (url.includes('.fnt')) return 'utf8';
    if (type === 'arraybuffer') return '';
    return type === 'json' ? 'utf8' : 'ascii';
  }

  /** Whether a cached url carries the current version of its file. */
  static isRightVersion(url: string): boolean {
    if (!url) return false;
    const version = /_(\d{6})\.[^./]*$/.exec(url)?.[1];
    const path = URL.withoutVersion(url).replace(URL.basePath, '');
    return version !== undefined && MiniCacheMgr.getVersion?.(path) === version;
  }

  /** Lets each member of `iface` stand for the member of the same name of `impl`, also when that changes later. */
  static adapterImplements(iface: object, impl: object) {
    const target = impl as Record<string, unknown>;
    for (const name of Object.keys(iface)) {
      Object.defineProperty(iface, name, {
        configurable: true,
        enumerable: true,
        get: () => (typeof target[name] === 'function' ? target[name].bind(impl) : target[name]),
        set: (value) => {
          target[name] = value;
        },
      });
    }
  }

  /** The content of a cached file as a request would answer it; fails when it is not there or damaged. */
  static readCached(address: string, type: ResponseType): Promise<unknown> {
    const file = IMiniFileMgr.getFileInfo(address);
    if (!file?.md5 || type === 'xml') return Promise.reject(new Error('not cached'));
    const encoding = type === 'text' ? 'utf8' : MiniCacheMgr.getUrlEncode(address, type);
    return new Promise((resolve, reject) => {
      const read = (failed: number, data: string) => {
        try {
          if (failed) throw new Error('The cached file is gone');
          resolve(type === 'json' ? JSON.parse(data) : data);
        } catch (error) {
          IMiniFileMgr.forgetFile(address);
          reject(error);
        }
      };
      IMiniFileMgr.readFile(IMiniFileMgr.getFileNativePath(file.md5), encoding, Handler.create(null, read));
    });
  }
}
