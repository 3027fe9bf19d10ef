export interface CachedFile {
  md5: string;
}

/** The current mini-game host's file cache; bound to it at start-up. */
export class IMiniFileMgr {
  static getFileInfo: (url: string) => CachedFile | null | undefined = () => ({}) as CachedFile;
  static getFileNativePath: (name: string) => string = () => '';
}
