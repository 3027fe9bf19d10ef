import { EventDispatcher, pending, single } from 'engine';

/** The phone app's steps of the start. */
export class PlatformConch extends EventDispatcher {
  static get ins(): PlatformConch {
    return single(PlatformConch);
  }

  /** Goes on with the start once the player has logged in. */
  sdkLoginHandler: (() => void) | null = null;

  init(): void {
    return pending('PlatformConch.init');
  }
  queueSdkInit(_next: () => void): void {
    return pending('PlatformConch.queueSdkInit');
  }
  queueSdkLogin(_next: () => void): void {
    return pending('PlatformConch.queueSdkLogin');
  }
  queueGetTimeAndSign(_next: () => void): void {
    return pending('PlatformConch.queueGetTimeAndSign');
  }
  /** Puts the file table into the shell's cache. */
  downDccFile(_next: () => void): void {
    return pending('PlatformConch.downDccFile');
  }
}
