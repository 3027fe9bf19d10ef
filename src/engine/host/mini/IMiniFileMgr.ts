import type { Handler } from '../../core/Handler';

export interface CachedFile {
  /** Its name in the cache directory. */
  md5: string;
}

export interface CacheEntry extends CachedFile {
  /** The url as it was asked for, with its query. */
  readyUrl: string;
  size: number;
  /** When it was saved. */
  times: number;
  encoding: string;
}

/** Url without query → its file; "fileUsedSize" is the size of all. */
export type FilesList = Record<string, CacheEntry | number>;

/** The current mini-game host's file cache. Its start binds each member; until then they answer as here. */
export class IMiniFileMgr {
  static getFileInfo: (url: string) => CachedFile | null | undefined = () => ({}) as CachedFile;
  static getFileNativePath: (name: string) => string = () => '';
  /** Downloads a file into the cache, then runs the handler, also when that failed. */
  static downOtherFiles: (url: string, handler: Handler, readyUrl: string, isSaveFile: boolean) => void = () => {};
  static readFile: (path: string, encoding: string, handler: Handler, readyUrl?: string) => void = () => {};
  static deleteAll: (handler: Handler | null) => void = () => {};
  /** Deletes the oldest files. */
  static onClearCacheRes: () => void = () => {};
  static deleteMd5File: (path: string, handler: Handler | null) => void = () => {};
  /** Drops a cached file that cannot be opened, so that the next load fetches it anew. */
  static forgetFile: (url: string) => void = () => {};
  /** Hears of the cache's errors. */
  static logToSer: ((text: string) => void) | null = null;
  static ziyuFileTextureData: Record<string, unknown> = {};
  static fileListName: string | null = null;
  static fileNativeDir: string | null = null;
}
