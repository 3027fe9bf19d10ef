/*
 * Opens a picture through the transport, from a local path, a given native path or the cached copy
 * of its address, and hands it to the loader as a Bitmap. The bitmap stands in Loader.imgCache
 * only while the picture is opening; both outcomes remove it.
 */
import { faults } from '../../core/fault';
import { Bitmap } from '../../res/Bitmap';
import { Loader } from '../../res/Loader';
import { URL } from '../../res/URL';
import { transport } from '../transport';
import { IMiniAdapter } from './IMiniAdapter';
import { IMiniFileMgr } from './IMiniFileMgr';

/** Opens pictures that lie in a mini-game host's file cache. */
export class MiniImage {
  /** Hands the picture to the loader, which raises "error" when it cannot be opened. */
  static onCreateImage(url: string, loader: Loader, isLocal = false, nativePath = '', key = ''): void {
    const bitmap = new Bitmap(null);
    const loading = key || url;
    Loader.imgCache[loading] = bitmap;
    const opened = (picture: Parameters<Bitmap['setSource']>[0]) => {
      delete Loader.imgCache[loading];
      bitmap.setSource(picture, url);
      loader.onLoaded(bitmap);
    };
    const failed = () => {
      delete Loader.imgCache[loading];
      // With its entry forgotten, the next attempt goes to the address instead of the same dead
      // path.
      if (!isLocal) IMiniFileMgr.forgetFile(url);
      loader.event('error', 'Load image failed');
    };
    // An exception thrown inside opened is reported; it does not count as a failed picture.
    transport
      .picture(pathOf(url, isLocal, nativePath))
      .then(opened, failed)
      .catch(faults.report);
  }
}

function pathOf(url: string, isLocal: boolean, nativePath: string): string {
  if (isLocal) return url;
  if (nativePath || !IMiniAdapter.autoCacheFile) return nativePath;
  const file = IMiniFileMgr.getFileInfo(url) ?? IMiniFileMgr.getFileInfo(URL.formatURL(url));
  return file ? IMiniFileMgr.getFileNativePath(file.md5) : url;
}
