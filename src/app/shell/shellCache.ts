import { Browser, HttpRequest, URL } from 'engine';
import { App } from '../App';
import { Global } from '../Global';
import { LangControl } from '../LangControl';
import { PlatformConch } from '../PlatformConch';
import { page } from '../page';

const TABLE_FILE = 'filetable_game';
/** Under this id the cache remembers which table it has. */
const TABLE_ID = 'gamedccver';
const TRIES = 4;

const MAGIC = 0xffeeddcc;
const EXTENDED = 0x00ffffff;
const CHECK_TEXT = { start: 16, length: 32 };
/** First word of the entries, behind the long header and behind the short one. */
const FIRST_ENTRY = { extended: 12, plain: 2 };

/** Tells the shell's cache which files are current, so that it fetches only those that have changed. */
export function downDccFile(next: () => void) {
  const { native } = Browser;
  const cache = native?.appCache;
  if (!Global.published || !native || !cache) return next();
  const name = page.filetable ?? '';
  const kept = cache.resourceId(TABLE_ID) === name ? native.readText(TABLE_FILE) : '';
  if (kept) {
    cache.setFileTable(kept);
    return next();
  }
  PlatformConch.loadFileTable(name, (data) => {
    if (!data) {
      App.sendError(LangControl.getI18(40050));
      return App.alert2(LangControl.getI18(40051), () => App.refresh());
    }
    const table = bindcc2string(data) ?? '';
    cache.setFileTable(table);
    native.writeText(TABLE_FILE, table);
    cache.setResourceId(TABLE_ID, name);
    next();
  });
}

/** Fetches the table; null after the last try. Each try asks the next CDN, since the first may be the one that is down. */
export function loadFileTable(name: string, callback: (data: ArrayBuffer | null) => void, attempt = 0) {
  const request = new HttpRequest();
  PlatformConch.xhr = request;
  request.once('complete', null, callback);
  request.once('error', null, () => {
    if (attempt + 1 < TRIES) loadFileTable(name, callback, attempt + 1);
    else callback(null);
  });
  request.send(App.getUrl(name, attempt % App.cdnList.length), { responseType: 'arraybuffer' });
}

/** The table as the shell's cache takes it: a line for each file. A broken table gives "". */
export function bindcc2string(buffer: unknown, version = 1, checkText?: string): string | null {
  if (!(buffer instanceof ArrayBuffer)) return null;
  const refuse = (reason: string) => {
    PlatformConch.AppConchLog(`bindcc2string: ${reason}`);
    return '';
  };
  if (buffer.byteLength % 8 !== 0) return refuse(`${buffer.byteLength} bytes`);
  const view = new DataView(buffer);
  const words = Array.from({ length: buffer.byteLength / 4 }, (_, i) => view.getUint32(i * 4, true));
  if (words[0] !== MAGIC || words[1] !== version) return refuse(`header ${words[0]} ${words[1]}`);

  const isExtended = words[2] === EXTENDED;
  if (isExtended && checkText) {
    const { start, length } = CHECK_TEXT;
    const found = String.fromCharCode(...new Uint8Array(buffer).subarray(start, start + length));
    if (found !== checkText) return refuse(`check text ${found}`);
  }
  let table = '';
  for (let i = isExtended ? FIRST_ENTRY.extended : FIRST_ENTRY.plain; i < words.length; i += 2) {
    table += `${words[i].toString(16)} ${words[i + 1].toString(16)}\n`;
  }
  return table;
}

/** The one key that the shell's cache keeps a file under, whichever CDN and version it came from. */
export function transUrl(url: string): string {
  if (!url) return url;
  const plain = URL.withoutVersion(url);
  if (plain.startsWith(App.mainCdn)) return plain;
  const cdn = App.cdnList.find((prefix) => prefix && plain.startsWith(prefix));
  return cdn ? App.mainCdn + plain.slice(cdn.length) : plain;
}
