/*
 * Picks one way to start the client anew and stops at the first that fits the host. The QQ browser
 * gets nothing, native and mini-game hosts the app's own refresh, and the desktop launcher a login
 * page. Elsewhere an expired login goes through the maker's SDK, and other failures through
 * SdkManager.
 */
import { App, Params, settings } from 'app';
import { isQQBrowser } from 'com/game/login/protocol/hosts';
import { UserObj } from 'com/game/model/UserObj';
import { SdkManager } from 'com/sdks/SdkManager';
import { Browser } from 'engine';

/** The login has expired. */
const expired = 9;

interface LoginSdk {
  logOut(role: Record<string, string | number>, answered: () => void): void;
}

/** Starts the client anew in the way of the host. */
export function restartClient(reason: string | undefined, failCode: number) {
  if (isQQBrowser()) return;
  if (Browser.native || Browser.antiMiniGame) {
    App.refresh(reason);
    return;
  }
  if (Params.isPcLaunch) {
    const host = settings.resourceHost.replace(/^http:/, 'https:');
    globalThis.location.assign(`${host}/res_test/login.php?genCode=true`);
    return;
  }
  const { VLSDK, ALISDK } = globalThis as { VLSDK?: LoginSdk; ALISDK?: LoginSdk };
  const sdk = VLSDK ?? ALISDK;
  // Both are needed for a logout: code 9 with an SDK on the page goes on, while code 10, or no
  // SDK, ends in the plain refresh.
  if (!sdk || failCode !== expired) {
    SdkManager.refresh();
    return;
  }
  globalThis.onbeforeunload = null;
  sdk.logOut(role(), () => {});
}

/** The player as the maker's SDK knows him; "dsanme" is its own spelling. */
function role(): Record<string, string | number> {
  const { playerInfo, serverName, createAccountSecondStr } = UserObj.ins;
  return {
    dsid: Params.SERVER,
    dsanme: serverName,
    drid: String(playerInfo.personId ?? ''),
    drname: Params.userNickName ?? '',
    drlevel: playerInfo.level,
    drctime: createAccountSecondStr,
  };
}
