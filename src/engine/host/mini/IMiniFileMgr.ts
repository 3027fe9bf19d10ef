import type { Handler } from '../../core/Handler';
import { pending } from '../../core/pending';

export interface CachedFile {
  md5: string;
}

/** The current mini-game host's file cache; bound to it at start-up. */
export class IMiniFileMgr {
  static getFileInfo: (url: string) => CachedFile | null | undefined = () => ({}) as CachedFile;
  /** Downloads a file into the cache, then runs the handler, also when that failed. */
  static downOtherFiles: (url: string, handler: Handler, readyUrl: string, isSaveFile: boolean) => void = () =>
    pending('IMiniFileMgr.downOtherFiles');
  static getFileNativePath: (name: string) => string = () => '';
}
