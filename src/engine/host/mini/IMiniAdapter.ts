import type { Handler } from '../../core/Handler';
import type { FilesList } from './IMiniFileMgr';
import type { HostSystemInfo } from './MiniHost';

/** The current mini-game host's adapter. Its start binds each member; until then they answer as here. */
export class IMiniAdapter {
  /** Lists the cache directory: 0 and a record with `files`, or 1. */
  static readDir: (handler: Handler) => void = () => {};
  static getFileList: () => FilesList = () => ({});
  /** Downloaded files are copied into the host's file cache. */
  static autoCacheFile = true;
  static EnvConfig: Record<string, unknown> | null = null;
  static window: typeof globalThis | null = null;
  static systemInfo: HostSystemInfo | null = null;
  static isZiYu = false;
  static isPosMsgYu = false;
}
