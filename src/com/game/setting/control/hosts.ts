import { App, callHost, Params } from 'app';
import { Browser } from 'engine';

/** Android phones that the host rates lower draw at the page's resolution. */
const WEAKEST_PHONE = 30;

interface LoginSdk {
  login(
    game: { pid: string; gid: string },
    done: (answer: { token: string; time: string; sign: string }) => void,
    failed: (error: unknown) => void,
  ): void;
}

/** Whether a mini-game may draw at the device's own resolution. */
export function isStrongHost(): boolean {
  if (Browser.onQQMiniGame || Browser.onAlipayMiniGame || Browser.ttMiniGame) return true;
  if (!Browser.onMiniGame) return false;
  return !Browser.isAndroid || callHost('getSystemInfoSync', {})?.benchmarkLevel >= WEAKEST_PHONE;
}

/** Logs in anew through the SDK that the page has. */
export function loginAtSdk(next: () => void) {
  const { VLSDK, ALISDK } = globalThis as { VLSDK?: LoginSdk; ALISDK?: LoginSdk };
  const game = { pid: Params.PID, gid: Params.gid };
  const done = ({ token, time, sign }: { token: string; time: string; sign: string }) => {
    Object.assign(App, { token: encodeURI(token), time, sign });
    next();
  };
  (VLSDK ?? ALISDK)?.login(game, done, (error) => console.error('SDK login failed', error));
}
