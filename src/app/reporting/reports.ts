import { Browser, HttpRequest, LocalStorage } from 'engine';
import { App } from '../App';
import { Params } from '../Params';
import { settings } from '../settings';
import { onOwnDomain } from '../start/ownDomain';
import { maskSecrets } from './secrets';

/** Tells the click stream how far the start has come. */
export function send(code: string) {
  if (!App.recordList.includes(code)) App.recordList.push(code);
  if (Params.clickStream === 0 || Params.isDebugMode) return;
  const query = {
    time: Date.now(),
    plat: Params.REFERER,
    sid: Params.SERVER,
    pid: Params.PID,
    gid: Params.gid,
    account: Params.userAccount,
    type: code,
    traceId: traceId(),
  };
  const pairs = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
  new HttpRequest().send(App.secured(`${App.clickUrl}?${pairs.join('&')}`));
}

/** What the click stream knows this device by: its id, else the first account that played on it. */
function traceId(): string {
  const known = App.IMEI || LocalStorage.getItem('IMEI');
  if (known) return known;
  if (Params.userAccount) LocalStorage.setItem('IMEI', Params.userAccount);
  return Params.userAccount;
}

/** Tells the error service of a failure. */
export function sendError(text: string) {
  if (!Params.isDebugMode) postError(text);
}

/** Posts an error whoever asks. The text goes as it is: the service splits it at "&aerr=". */
export function postError(text: string) {
  if (!App.errorUrl) return;
  const { SERVER, userAccount } = Params;
  const player = SERVER && userAccount ? `&account=${userAccount}&gid=${SERVER}&server=${SERVER}` : '';
  const address = App.secured(onOwnDomain(App.errorUrl, settings.errorReportHost, '', 'error'));
  new HttpRequest().send(address, { method: 'post', data: `error=${maskSecrets(text)}${player}` });
}

/** Registers the phone of an overseas player. */
export function SendImei() {
  if (!Browser.native || !Params.isHwPlat) return;
  const values: Record<string, unknown> = { 2: Params.gid, 3: Params.PID, 4: App.IMEI ?? '', 5: Date.now() };
  const address = App.imeiUrl.replace(/\$([2-5])/g, (_, number) => encodeURIComponent(String(values[number])));
  new HttpRequest().send(App.secured(address));
}
