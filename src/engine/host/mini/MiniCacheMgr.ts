import { pending } from '../../core/pending';
import type { Loader } from '../../res/Loader';
import { Browser } from '../Browser';
import { IMiniAdapter } from './IMiniAdapter';

/** Sees to it that loaded files also come into a mini-game host's file cache. */
export class MiniCacheMgr {
  static get checkIsDownLoadFile(): boolean {
    return IMiniAdapter.autoCacheFile && Browser.antiMiniGame;
  }

  static checkDownLoadFile(_loader: Loader, _isAtlas = false) {
    if (!MiniCacheMgr.checkIsDownLoadFile) return;
    return pending('MiniCacheMgr.checkDownLoadFile');
  }
}
