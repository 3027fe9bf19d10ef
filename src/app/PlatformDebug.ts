import { EventDispatcher, pending, single } from 'engine';

/** The developer pages' steps of the start. */
export class PlatformDebug extends EventDispatcher {
  static get ins(): PlatformDebug {
    return single(PlatformDebug);
  }

  queueSdkInit(_next: () => void): void {
    return pending('PlatformDebug.queueSdkInit');
  }
  queueSdkLogin(_next: () => void): void {
    return pending('PlatformDebug.queueSdkLogin');
  }
  queueImportServer(_next: () => void): void {
    return pending('PlatformDebug.queueImportServer');
  }
  queueServerData(_next: () => void): void {
    return pending('PlatformDebug.queueServerData');
  }
}
