/*
 * Fetches texts over GET and decides what a failure means for the start. `load` completes the
 * address, `request` makes a single attempt, and `fail` gives null, calls `load` again with one
 * retry less, or ends in the message that restarts. The handler is therefore not called at all
 * when the last attempt fails.
 */
import { Browser, type Callback, faults, RefusedRequest, toFunction, transport } from 'engine';
import { App } from '../App';
import { miniBridge } from '../hosts';
import { LangControl } from '../LangControl';
import { maskSecrets } from '../reporting/secrets';
import { settings } from '../settings';
import { onOwnDomain } from './ownDomain';

type TextHandler = Callback<[answer: string | null]>;

/** A service that keeps silent for longer counts as unreachable. */
const PATIENCE_MS = 30_000;

/**
 * Fetches a text; after the last retry it shows a message and restarts, if anybody still waits by then. Reports and
 * notices that fail give null.
 */
export function load(url: string, handler: TextHandler, retries = 3, isAwaited = () => true) {
  // Without a network nothing is requested or retried.
  if (Browser.native?.networkType === 0) return tellOffline(20016, isAwaited);
  const address = App.secured(onOwnDomain(url, settings.resourceHost, '/res_test', 'app'));
  // An error thrown by the handler itself goes to `faults.report`, not to `fail`, so it cannot
  // repeat a request that succeeded.
  request(address)
    .then(toFunction(handler), (error) => fail(address, error, handler, retries, isAwaited))
    .catch(faults.report);
}

async function request(address: string): Promise<string> {
  const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
  const task = new AbortController();
  const patience = setTimeout(() => task.abort(new Error('no answer')), PATIENCE_MS);
  const options = { method: 'get', data: null, responseType: 'text', headers, signal: task.signal } as const;
  try {
    const answer = (await transport.request(address, options, () => {})) as string;
    // An empty answer counts as refused and is retried, except for the game notice, which may be
    // empty.
    if (!answer && !address.includes('gameNotice?platCode')) throw new RefusedRequest(200, 'empty answer');
    return answer;
  } finally {
    clearTimeout(patience);
  }
}

function fail(address: string, error: Error, handler: TextHandler, retries: number, isAwaited: () => boolean) {
  const isRefused = error instanceof RefusedRequest;
  // A refusal is forgiven for any address with "notice_", other failures only for
  // "notice_article".
  if (mayFail(address, isRefused ? 'notice_' : 'notice_article')) return toFunction(handler)(null);
  const reason = isRefused ? `[${error.status}]${error.statusText}:${address}` : `[0]${error.message}: url:${address} `;
  const message = maskSecrets(reason);
  if (!isRefused) console.log(message);
  if (retries > 0) {
    const again = () => load(address, handler, retries - 1, isAwaited);
    // With the usual three retries the waits are 0, 1 and 2 seconds; iOS repeats at once.
    if (Browser.isIOS) again();
    else setTimeout(again, (3 - retries) * 1000);
    return;
  }
  App.sendError(message + LangControl.getI18(20016));
  if (!isRefused && isAwaited()) miniBridge()?.setClipboardData(message);
  tellOffline(isRefused ? 20016 : 20021, isAwaited);
}

function tellOffline(text: number, isAwaited: () => boolean) {
  if (isAwaited()) App.alert2(LangControl.getI18(text), () => App.refresh());
}

/** The start goes on without reports and notices. */
function mayFail(address: string, notice: string): boolean {
  return address.includes(App.secured(App.clickUrl)) || address.includes(notice);
}
