import { EventDispatcher, pending, single } from 'engine';

/** The phone app's steps of the start. */
export class PlatformConch extends EventDispatcher {
  static get ins(): PlatformConch {
    return single(PlatformConch);
  }

  /** Claims the reward of the advert that is playing. */
  static completeHandlerr: (() => void) | null = null;

  /** Ends the advert; code 1 is a failure. */
  static playAppAdVideoOver(_code: number): void {
    return pending('PlatformConch.playAppAdVideoOver');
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
