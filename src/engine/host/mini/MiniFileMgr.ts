import { Handler } from '../../core/Handler';
import { timer } from '../../core/Timer';
import { loader } from '../../res/LoaderManager';
import { URL } from '../../res/URL';
import { Browser } from '../Browser';
import type { CacheEntry, FilesList } from './IMiniFileMgr';
import { MiniCacheMgr } from './MiniCacheMgr';
import type { HostFiles, MiniHost } from './MiniHost';

/** The answer of every operation: 0 and data, 1 and an error, or 2 and the percent downloaded. */
type Answer = Handler | null | undefined;

/** What the cache needs of its host's adapter. */
export interface CacheOwner {
  readonly host: MiniHost;
  readonly marker: string;
  autoCacheFile: boolean;
  isZiYu: boolean;
  isPosMsgYu: boolean;
  minClearSize: number;
  readonly nativefiles: readonly string[];
  /** A file that cannot be deleted leaves the list all the same. */
  readonly forgetsUndeleted: boolean;
  readDir(handler: Handler): void;
}

const MEGABYTE = 1024 * 1024;
const WRITE_PAUSE_MS = 5000;
const DESCENDING = 18;
/** Players' head images change behind the same address. */
const AVATAR = /^https?:\/\/[^/]*\bqlogo\.cn\//;

/** The file cache of a mini-game host: keeps downloaded files for the next runs and deletes the oldest when full. */
export class MiniFileMgr {
  filesListObj: FilesList = {};
  fileNativeDir: string | null = null;
  readonly fileListName = 'files.json';
  /** Limit of the cache, and what stays free under it, in megabytes. */
  allowSaveSize = 190;
  cacheBufferSize = 4;
  /** An eviction has started in this frame. */
  isClearing = false;
  /** Urls whose file is being deleted. */
  deletingFile: Record<string, true> = {};
  /** Deletions of the latest eviction that are not answered yet. */
  totalClearCacheNum = 0;
  deleteCount = 0;
  totalDelCount = 0;
  lastWriteTime: number | null = null;
  logToSer: ((text: string) => void) | null = null;
  ziyuFileTextureData: Record<string, unknown> = {};
  /** Until the list of the last run is read, a write would destroy it. */
  private isListKnown = false;

  constructor(private readonly owner: CacheOwner) {}

  private get files(): HostFiles {
    return this.owner.host.getFileSystemManager();
  }

  getFileInfo(url: string): CacheEntry | null {
    return this.deletingFile[url] ? null : this.entryOf(url);
  }

  private entryOf(url: string): CacheEntry | null {
    const entry = this.filesListObj[keyOf(url)];
    return isEntry(entry) ? entry : null;
  }

  getFileNativePath(name: string): string {
    return `${this.fileNativeDir}/${name}`;
  }

  getCacheUseSize(): number {
    return Number.parseInt(String(this.filesListObj.fileUsedSize), 10) || 0;
  }

  /** The file ships inside the mini-game's package. */
  isLocalNativeFile(url: string): boolean {
    return this.owner.nativefiles.some((marker) => url.includes(marker));
  }

  setLogFun(log: (text: string) => void) {
    this.logToSer = log;
  }

  errorLog(text: string, url: string) {
    if (!this.logToSer) return;
    this.logToSer(`error=${text}${url}`);
    console.log('minifileMgr.errorLog', text, url);
  }

  /** Mode 16 sorts upwards, 18 downwards. */
  sortOn<Key extends string>(list: Record<Key, number>[], key: Key, mode: number) {
    const sign = mode === DESCENDING ? -1 : 1;
    list.sort((a, b) => sign * (a[key] - b[key]));
  }

  /** Reads a cached file by its name, or any other by its path; with its url it is downloaded again when that fails. */
  read(file: string, encoding: string, handler: Answer, readyUrl = '', isSaveFile = false, _fileType = '') {
    this.files.readFile({
      filePath: isRemote(readyUrl) ? this.getFileNativePath(file) : file,
      encoding: encoding || undefined,
      success: ({ data }) => answer(handler, 0, data),
      fail: () => {
        if (readyUrl) this.downFiles(readyUrl, encoding, handler, readyUrl, isSaveFile);
        else answer(handler, 1);
      },
    });
  }

  /** Downloads a file of text or raw data and reads it. */
  downFiles(url: string, encoding: string, handler: Answer, readyUrl = '', isSaveFile = false, fileType = '') {
    const download = this.download(url, handler, (path) =>
      this.readFile2(path, encoding, handler, readyUrl, isSaveFile, fileType),
    );
    // A record that runs only once is kept for the end.
    if (handler?.once) return;
    download?.onProgressUpdate?.(({ progress }) => answer(handler, 2, progress));
  }

  readFile(path: string, encoding: string, handler: Answer, readyUrl = '', isSaveFile = false, _fileType = '') {
    this.readAndKeep(path, encoding, handler, readyUrl, isSaveFile, (error) => {
      if (readyUrl) this.downFiles(readyUrl, encoding, handler, readyUrl, isSaveFile);
      else answer(handler, 1, error);
    });
  }

  /** The same for a file that has just been downloaded: to fetch it again would not help. */
  readFile2(path: string, encoding: string, handler: Answer, readyUrl = '', isSaveFile = false, _fileType = '') {
    this.readAndKeep(path, encoding, handler, readyUrl, isSaveFile, (error) => answer(handler, 1, error));
  }

  private readAndKeep(
    path: string,
    encoding: string,
    handler: Answer,
    readyUrl: string,
    isSaveFile: boolean,
    failed: (error: unknown) => void,
  ) {
    const isNew = isRemote(path) && !(this.fileNativeDir && path.startsWith(this.fileNativeDir));
    this.files.readFile({
      filePath: path,
      encoding: encoding || undefined,
      success: ({ data }) => {
        if (isNew && (this.owner.autoCacheFile || isSaveFile)) this.copyFile(path, readyUrl, handler, encoding);
        else answer(handler, 0, data);
      },
      fail: failed,
    });
  }

  /** Downloads a file that is used from its path. */
  downOtherFiles(url: string, handler: Answer, readyUrl = '', isSaveFile = false) {
    this.download(url, handler, (path) => {
      const isKept = (this.owner.autoCacheFile || isSaveFile) && !AVATAR.test(readyUrl);
      if (isKept) this.copyFile(path, readyUrl, handler);
      else answer(handler, 0, path);
    });
  }

  private download(url: string, handler: Answer, arrived: (path: string) => void) {
    return this.owner.host.downloadFile({
      url,
      success: (download) => {
        if (download.statusCode === 200) arrived(download.tempFilePath);
        else if (download.statusCode === 403) answer(handler, 0, url);
        else answer(handler, 1, download);
      },
      fail: (error) => answer(handler, 1, error),
    });
  }

  downLoadFile(url: string, type: string, handler: Handler, encoding = 'ascii') {
    if (!Browser.userAgent.includes(this.owner.marker)) loader.load(url, handler);
    else if (type === 'image' || type === 'sound') this.downOtherFiles(url, handler, url, true);
    else this.downFiles(url, encoding, handler, url, true, type);
  }

  /** Puts a downloaded file into the cache. */
  copyFile(tempPath: string, readyUrl: string, handler?: Answer, encoding = '') {
    if (this.getFileInfo(readyUrl)?.readyUrl === readyUrl) return answer(handler, 0);
    this.files.getFileInfo({
      filePath: tempPath,
      success: ({ size }) => {
        this.checkCacheSize(size);
        // Only now: the older file may have gone while the host was counting, or to make room.
        if (this.getFileInfo(readyUrl)) this.deleteFile(tempPath, readyUrl, handler, encoding, size);
        else this.store(tempPath, readyUrl, handler, encoding, size);
      },
      fail: (error) => answer(handler, 1, error),
    });
  }

  private store(tempPath: string, readyUrl: string, handler: Answer, encoding: string, size: number) {
    const name = nameOf(tempPath);
    const destPath = this.getFileNativePath(name);
    this.files.copyFile({
      srcPath: tempPath,
      destPath,
      success: () => this.onSaveFile(readyUrl, name, true, encoding, handler, size),
      fail: (error) => {
        // A full disk leaves half a file behind.
        this.files.unlink({ filePath: destPath });
        this.writeFilesList(keyOf(readyUrl), this.filesListObj, false);
        answer(handler, 1, error);
      },
    });
  }

  /** Makes room for a file of this size when there is too little. */
  checkCacheSize(size: number) {
    const { owner } = this;
    const limit = (this.allowSaveSize - this.cacheBufferSize) * MEGABYTE;
    if (this.getCacheUseSize() + size < limit) return;
    owner.minClearSize = Math.max(owner.minClearSize, size);
    if (this.isClearing) timer.callLater(this, this.onClearCacheRes);
    else this.onClearCacheRes(false);
  }

  /** Deletes the files saved longest ago, as many as one eviction has to free. */
  onClearCacheRes(keepCurrentVersion = false) {
    // A file that is on its way out makes no more room.
    const entries = Object.values(this.filesListObj)
      .filter(isEntry)
      .filter(({ readyUrl }) => !this.deletingFile[readyUrl]);
    this.sortOn(entries, 'times', 16);
    this.totalClearCacheNum = 0;
    let freed = 0;
    for (const entry of entries) {
      if (freed >= this.owner.minClearSize) break;
      if (keepCurrentVersion && MiniCacheMgr.isRightVersion(entry.readyUrl)) continue;
      freed += entry.size;
      this.totalClearCacheNum++;
      const deleted = Handler.create(this, this.deleAllComplete, [entry]);
      this.deleteFile('', entry.readyUrl, deleted, '', 0, true);
    }
    this.isClearing = true;
    timer.callLater(this, this.endClearing);
  }

  private endClearing() {
    this.isClearing = false;
  }

  /** One file of an eviction is gone. */
  deleAllComplete(entry: CacheEntry) {
    this.totalClearCacheNum--;
    const key = keyOf(entry.readyUrl);
    // The url may have been downloaded again meanwhile.
    if (this.filesListObj[key] === entry) this.removeEntry(key, entry);
    if (this.totalClearCacheNum <= 0) this.writeFilesList(key, this.filesListObj, false, true);
  }

  /** Deletes the cached file of a url; a new file takes its place. */
  deleteFile(newFile: string, readyUrl: string, handler?: Answer, encoding = '', size = 0, isEvict = false) {
    if (this.deletingFile[readyUrl]) return answer(handler, 0);
    const entry = this.getFileInfo(readyUrl);
    if (!entry) return;
    this.deletingFile[readyUrl] = true;
    const forget = () => {
      const present = this.entryOf(readyUrl);
      // The url may have been downloaded again meanwhile.
      if (present && present !== entry) answer(handler, 0);
      else this.onSaveFile(readyUrl, '', false, encoding, handler, size);
    };
    this.files.unlink({
      filePath: this.getFileNativePath(entry.md5),
      success: () => {
        delete this.deletingFile[readyUrl];
        if (newFile) {
          // Out of the list first: the copy may fail, and the old file is gone. Another may have come meanwhile.
          if (this.entryOf(readyUrl) === entry) this.removeEntry(keyOf(readyUrl), entry);
          this.store(newFile, readyUrl, handler, encoding, size);
        } else if (isEvict) answer(handler, 0);
        else forget();
      },
      fail: () => {
        delete this.deletingFile[readyUrl];
        if (handler || this.owner.forgetsUndeleted) this.errorLog('deleteFile fail,回调没返回:', readyUrl);
        if (this.owner.forgetsUndeleted) forget();
        else answer(handler, 0);
      },
    });
  }

  /** Deletes each file that has been saved in a newer version since; the game's file table is not needed for that. */
  deleteOutdated(handler?: Answer) {
    const entries = Object.values(this.filesListObj).filter(isEntry);
    this.sortOn(entries, 'times', DESCENDING);
    const newest = new Map<string, CacheEntry>();
    for (const entry of entries) {
      const file = URL.withoutVersion(keyOf(entry.readyUrl));
      if (!newest.has(file)) newest.set(file, entry);
    }
    const kept = new Set(newest.values());
    const outdated = entries.filter((entry) => !kept.has(entry));
    this.deleteCount = 0;
    this.totalDelCount = outdated.length;
    if (outdated.length === 0) handler?.runWith([0]);
    for (const { readyUrl } of outdated) {
      this.deleteFile('', readyUrl, Handler.create(this, this.deleteComplete, [null, handler]));
    }
  }

  /** Drops a cached file that cannot be opened. */
  forgetFile(url: string) {
    const entry = this.entryOf(url);
    if (!entry) return;
    this.onSaveFile(url, '', false);
    this.files.unlink({ filePath: this.getFileNativePath(entry.md5) });
  }

  /** Adds the file of a url to the list, or removes it. */
  onSaveFile(readyUrl: string, name: string, isAdd = true, encoding = '', handler?: Answer, size = 0) {
    const key = keyOf(readyUrl);
    const old = this.entryOf(readyUrl);
    this.filesListObj.fileUsedSize ??= 0;
    if (!isAdd && !old) {
      if (handler) this.errorLog('onSaveFile fail,回调没返回:', readyUrl);
      return;
    }
    if (old) this.removeEntry(key, old);
    if (isAdd) {
      // The same url was downloaded twice at a time.
      if (old && old.md5 !== name) {
        this.files.unlink({ filePath: this.getFileNativePath(old.md5) });
      }
      this.filesListObj[key] = { md5: name, readyUrl, size, times: Browser.now(), encoding };
      this.filesListObj.fileUsedSize = this.getCacheUseSize() + size;
    }
    this.writeFilesList(key, this.filesListObj, isAdd);
    answer(handler, 0);
  }

  private removeEntry(key: string, { size }: CacheEntry) {
    this.filesListObj.fileUsedSize = this.getCacheUseSize() - size;
    delete this.filesListObj[key];
  }

  /** Writes the list, at most every 5 seconds unless forced; what changes in between is written at their end. */
  writeFilesList(url: string, list: FilesList, isAdd: boolean, force = false) {
    if (!this.isListKnown) return;
    const now = Browser.now();
    const rest = this.lastWriteTime === null ? 0 : this.lastWriteTime + WRITE_PAUSE_MS - now;
    if (rest > 0 && !force) {
      timer.once(rest, this, this.writeLate, [url, isAdd], true, true);
      return;
    }
    timer.clear(this, this.writeLate);
    this.lastWriteTime = now;
    const filePath = this.getFileNativePath(this.fileListName);
    this.files.writeFile({
      filePath,
      data: JSON.stringify(list),
      encoding: 'utf8',
      fail: () => this.errorLog('writeFilesList fail:', filePath),
    });
    const { isZiYu, isPosMsgYu, host } = this.owner;
    if (isZiYu || !isPosMsgYu) return;
    host.postMessage?.({ url, data: this.filesListObj[url], isLoad: 'filenative', isAdd });
  }

  private writeLate(url: string, isAdd: boolean) {
    this.writeFilesList(url, this.filesListObj, isAdd, true);
  }

  /** Takes the list of the last run. What this run has saved meanwhile stays in it. */
  takeList(text: string) {
    const list = JSON.parse(text);
    if (typeof list !== 'object' || !list || Array.isArray(list)) throw new Error('The cache list is no record');
    const saved = Object.values(this.filesListObj).filter(isEntry);
    this.filesListObj = list;
    this.isListKnown = true;
    for (const { readyUrl, md5, encoding, size } of saved) {
      this.onSaveFile(readyUrl, md5, true, encoding, null, size);
    }
  }

  /** Deletes one file of the cache directory by its path; the answer is how many have gone. */
  deleteMd5File(path: string, handler?: Answer) {
    this.files.unlink({
      filePath: path,
      success: () => handler?.runWith([1]),
      fail: () => {
        console.log(`手动删除文件失败：${path}`);
        // Whoever waits for several deletions has to hear of each.
        handler?.runWith([0]);
      },
    });
  }

  /** Empties the cache. */
  deleteAll(handler?: Answer) {
    this.owner.readDir(Handler.create(this, this.deleteAllReadComplete, [handler]));
  }

  private deleteAllReadComplete(handler: Answer, failed: number, listing?: { files: string[] }) {
    this.isListKnown = true;
    if (!failed && listing) {
      // The list itself is written anew; a deletion could come after that.
      for (const name of listing.files) {
        if (name !== this.fileListName) this.deleteMd5File(this.getFileNativePath(name));
      }
      this.filesListObj = this.getCacheUseSize() ? { fileUsedSize: 0 } : {};
      this.writeFilesList('', {}, false, true);
    }
    console.log('__deleteAllReadComplete', failed ? 2 : 1);
    handler?.run();
  }

  /** Counts one deletion of several; the last one answers. */
  deleteComplete(_value: unknown, handler?: Answer) {
    this.deleteCount++;
    if (this.deleteCount === this.totalDelCount) handler?.runWith([this.totalDelCount]);
  }

  /** Makes sure that there is a cache directory, and gives the text of its list. */
  existDir(dir: string, handler: Handler) {
    this.files.mkdir({
      dirPath: dir,
      success: () => answer(handler, 0, { data: '{}' }),
      fail: (error) => {
        const isThere = (error.errMsg ?? error.errorMessage ?? String(error)).includes('exists');
        console.log('__existDir', isThere ? 1 : 2);
        if (isThere) this.readSync(this.fileListName, 'utf8', handler);
        else answer(handler, 1, error);
      },
    });
  }

  readDir(dir: string, handler: Handler) {
    console.log('__readDir', dir);
    this.files.readdir({
      dirPath: dir,
      success: (listing) => answer(handler, 0, listing),
      fail: (error) => answer(handler, 1, error),
    });
  }

  readSync(name: string, encoding: string, handler: Handler) {
    let data: string;
    try {
      data = this.files.readFileSync(this.getFileNativePath(name), encoding);
    } catch {
      console.log('__readSync', 2);
      return answer(handler, 1);
    }
    console.log('__readSync', 1);
    answer(handler, 0, { data });
  }
}

function answer(handler: Answer, ...data: unknown[]) {
  handler?.runWith(data);
}

function isEntry(value: unknown): value is CacheEntry {
  return typeof value === 'object' && value !== null && 'times' in value;
}

function isRemote(path: string): boolean {
  return /^https?:\/\//.test(path);
}

/** The list knows a url without its query. */
function keyOf(url: string): string {
  return url.split('?')[0];
}

function nameOf(path: string): string {
  return path.replaceAll('\\', '/').split('/').pop() as string;
}
