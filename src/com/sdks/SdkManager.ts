import { pending } from 'engine';

/** The web builds' SDK and the services of the QQ open platform. */
export class SdkManager {
  /** Asks the open platform for the player, with the signature that the game server gave. */
  static backTencentSig(_sig: string): void {
    return pending('SdkManager.backTencentSig');
  }
}
