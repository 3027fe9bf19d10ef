import { page } from 'app';
import { Lan } from 'com/lan/Lan';
import { pending } from 'engine';

/** The maker's SDK of web pages. */
interface WebSdk {
  refresh(): void;
}

/** The web builds' SDK and the services of the QQ open platform. */
export class SdkManager {
  static vlgamesdk: WebSdk | null = null;

  /** Makes the page's SDK ready; false when that fails. Most pages have none. */
  static getIns(): boolean {
    const { VLGAMESDK } = globalThis as { VLGAMESDK?: new () => WebSdk };
    if (SdkManager.vlgamesdk || !VLGAMESDK) return true;
    try {
      SdkManager.vlgamesdk = new VLGAMESDK();
      return true;
    } catch (error) {
      console.error(error);
      globalThis.alert(Lan.getLan(12697));
      return false;
    }
  }

  /** Starts the page anew. */
  static refresh() {
    globalThis.onbeforeunload = null;
    if (SdkManager.getIns() && SdkManager.vlgamesdk) SdkManager.vlgamesdk.refresh();
    else page.refresh?.();
  }

  /** Asks the open platform for the player, with the signature that the game server gave. */
  static backTencentSig(_sig: string): void {
    return pending('SdkManager.backTencentSig');
  }
}
