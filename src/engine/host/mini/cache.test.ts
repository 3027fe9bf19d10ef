/*
 * Tests the file cache of mini-game hosts, and the loading, sound, network, keyboard and storage
 * that go through such a host, against a simulated one. A second start on the disk of the first
 * plays a restart of the client. The tests share the clock `now`, which moves only when a test
 * moves it, and `state`, which holds the disk and the web of the host started last. The host
 * answers late, so a test awaits settled before it looks at results.
 */
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { miniHost } from '../../../../tests/miniHost';
import { Handler } from '../../core/Handler';
import { timer } from '../../core/Timer';
import { stage } from '../../display/Stage';
import { SoundManager } from '../../media/SoundManager';
import { HttpRequest } from '../../net/HttpRequest';
import { WebSocketClient } from '../../net/WebSocketClient';
import { loader } from '../../res/LoaderManager';
import { setHostKeyboard } from '../../ui/keyboardInput';
import { TextInput } from '../../ui/TextInput';
import { Browser } from '../Browser';
import { LocalStorage } from '../LocalStorage';
import { transport } from '../transport';
import { connectHost } from './connectHost';
import { ALIMiniAdapter, HostAdapter, MiniAdpter } from './HostAdapter';
import { type CacheEntry, IMiniFileMgr } from './IMiniFileMgr';
import { MiniCacheMgr } from './MiniCacheMgr';

const MEGABYTE = 1024 * 1024;
/**
 * Copied when the module loads, before a test or connectHost can replace a function of the
 * transport, so that afterEach can put the real ones back.
 */
const real = { ...transport, now: Browser.now };
let now: number;
let state: ReturnType<typeof miniHost>['state'];

/** Lets the host answer, then the frame end. */
const settled = async () => {
  // One answer of the host often leads to the next call, as with download, copy and list, so a
  // single turn is not enough. The timer then does the work that has become due on the clock of
  // the test.
  for (let i = 0; i < 8; i++) await new Promise((done) => setTimeout(done));
  timer.update();
};

/** Starts the client on this disk. */
async function start(disk?: Map<string, string>, forgetsUndeleted = false) {
  const { host, state: fresh } = miniHost(disk);
  // The global has to stand before the adapter starts, because init looks for its host there.
  vi.stubGlobal('wx', host);
  state = fresh;
  const adapter = new HostAdapter('wx', 'MiniGame', forgetsUndeleted);
  adapter.init(true, false);
  await settled();
  return adapter;
}

/** Runs an operation of the cache and gives its answer; null when there was none. */
async function answerOf(run: (handler: Handler) => void): Promise<unknown[] | null> {
  // Stays null when the handler is never run, which tells silence from an answer without data. A
  // handler run with the code 0 gives [0].
  let answer: unknown[] | null = null;
  run(new Handler(null, (...data) => void (answer = data)));
  await settled();
  return answer;
}
/**
 * The first element of the answer is 0 for success and 1 for failure, and what follows depends on
 * the case: an address, a path or the host's error.
 */
const save = (cache: HostAdapter['files'], url: string) =>
  answerOf((handler) => cache.downOtherFiles(url, handler, url, true));

/**
 * `md5` is the name of the file on the disk, and `times` is when it was saved, so a smaller number
 * means an older file.
 */
const entry = (url: string, size: number, times: number): CacheEntry => ({
  md5: `${url}.tmp`,
  readyUrl: url,
  size,
  times,
  encoding: '',
});

beforeEach(() => {
  // A fixed start keeps the 5 second pause between writes of the list from running out by itself.
  now = 100_000;
  Browser.now = () => now;
  Browser.userAgent = 'iPhone MiniGame';
  Browser.onMiniGame = true;
  quiet('log', 'warn', 'error');
});
afterEach(() => {
  Object.assign(transport, real);
  Browser.now = real.now;
  Browser.userAgent = '';
  Browser.onMiniGame = false;
  // This state is static and would leak into the next test. The downloader test, for example, ends
  // with one download still unanswered, which would go on taking up a place.
  Object.assign(MiniCacheMgr, { downLoadCount: 0, wait2DownLoadList: [], getVersion: null });
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('the cache', () => {
  it('has after a restart what it has saved, under any query', async () => {
    const { files } = await start();
    state.web = { 'https://c/a.png?v=1': 'old', 'https://c/a.png?v=2': 'newer', 'https://c/b.png': 'b' };
    expect(await save(files, 'https://c/a.png?v=1')).toEqual([0]);
    await save(files, 'https://c/b.png');
    await save(files, 'https://c/a.png?v=2');
    // Only the first save has written the list at once. Without this step the disk would still
    // hold a list that knows nothing of b.png and of the second version of a.png.
    now += 5000;
    await settled();

    const again = await start(state.disk);
    // The 6 bytes are 5 for "newer" and 1 for "b"; the 3 of "old" have been taken off when its
    // file was replaced.
    expect([again.isParseSuc, again.files.getCacheUseSize()]).toEqual([true, 6]);
    const file = again.files.getFileInfo('https://c/a.png');
    expect(file?.readyUrl).toBe('https://c/a.png?v=2');
    expect(state.disk.get(again.files.getFileNativePath(file!.md5))).toBe('newer');
    // Two pictures and the list itself: the replaced version has left no file behind.
    expect(state.names()).toHaveLength(3);
  });

  it('writes its list at once, then once for all that the next 5 seconds bring', async () => {
    const { files } = await start();
    state.web = { 'https://c/a.png': 'a', 'https://c/b.png': 'b', 'https://c/c.png': 'c' };
    for (const url of Object.keys(state.web)) await save(files, url);
    expect(state.writes).toBe(1);
    now += 5000;
    await settled();
    expect(state.writes).toBe(2);
    // Three files and the entry `fileUsedSize`, which lies in the same record.
    expect(Object.keys(JSON.parse(state.disk.get(files.getFileNativePath(files.fileListName))!))).toHaveLength(4);
  });

  it('keeps what is saved before the list of the last run is read', async () => {
    const first = await start();
    state.web = { 'https://c/a.png': 'a', 'https://c/b.png': 'bb' };
    await save(first.files, 'https://c/a.png');

    const { host, state: fresh } = miniHost(state.disk);
    vi.stubGlobal('wx', host);
    fresh.web = state.web;
    const adapter = new HostAdapter('wx', 'MiniGame');
    const { files } = adapter;
    // Keeps the adapter from reading the old list by itself, so that the test decides when it
    // arrives.
    vi.spyOn(files, 'existDir').mockImplementation(() => {});
    adapter.init();
    await save(files, 'https://c/b.png');
    // A write at this point would replace the list of the last run, which has not been read yet,
    // and a.png would be lost.
    expect(fresh.writes).toBe(0);
    adapter.onMkdirCallBack(null, 0, { data: state.disk.get(files.getFileNativePath(files.fileListName))! });
    // 1 byte from the old list and 2 from the new file: the lists are merged and the sizes added.
    expect(files.getCacheUseSize()).toBe(3);
    expect(files.getFileInfo('https://c/a.png')).not.toBeNull();
    expect(files.getFileInfo('https://c/b.png')).not.toBeNull();
  });

  it.each<[string, (files: HostAdapter['files']) => Promise<unknown>]>([
    ['replaced', (files) => save(files, 'https://c/a.png?v=2')],
    ['deleted', (files) => answerOf((handler) => files.deleteFile('', 'https://c/a.png?v=2', handler))],
  ])('has the file in its list that came while an older one was being %s', async (_, change) => {
    const { files } = await start();
    state.web = { 'https://c/a.png?v=1': 'old', 'https://c/a.png?v=2': 'newer' };
    await save(files, 'https://c/a.png?v=1');
    const disk = files['files'];
    const { unlink } = disk;
    // Holds each deletion back by a whole settled, so that the other saves arrive while the old
    // file is still being removed.
    disk.unlink = (options) => void settled().then(() => unlink(options));
    await Promise.all([change(files), ...[1, 2].map(() => save(files, 'https://c/a.png?v=2'))]);
    // The delayed deletions take a settled of their own, and the saves that waited for them need
    // more turns after that.
    for (let i = 0; i < 4; i++) await settled();
    const kept = files.getFileInfo('https://c/a.png');
    // The size is that of "newer" counted once, although it was saved two or three times. The disk
    // holds just the list and the file that the list names, so no copy is left without an entry.
    expect([files.getCacheUseSize(), state.names()]).toEqual([5, [files.fileListName, kept?.md5]]);
  });

  // The first list is cut off and cannot be parsed; the second parses, but to null instead of a
  // record. In both cases nothing tells which files belong to the cache, so 1.png goes too and an
  // empty list is written.
  it.each(['{"a.png":{"md5"', 'null'])('deletes everything when its list is %s', async (list) => {
    const { files } = await start();
    const listPath = files.getFileNativePath(files.fileListName);
    state.disk.set(files.getFileNativePath('1.png'), 'a').set(listPath, list);
    const again = await start(state.disk);
    expect([again.isParseSuc, state.names(), state.disk.get(listPath)]).toEqual([false, [files.fileListName], '{}']);
  });

  // A 403 is answered as a success that carries the address itself, so the caller can still try it
  // directly, while the other two are failures. None of them leaves an entry or a file.
  it.each([
    ['cut', undefined, [1, { errMsg: 'the connection was cut' }]],
    ['refused with 404', 404, [1, { statusCode: 404 }]],
    ['refused with 403', 403, [0, 'https://c/a.png']],
  ])('keeps nothing of a download that was %s', async (_name, found, answer) => {
    const { files } = await start();
    // A number on the web of the simulated host is the status it answers with; an address that is
    // missing there fails as a cut connection.
    if (found) state.web['https://c/a.png'] = found;
    expect(await save(files, 'https://c/a.png')).toEqual(answer);
    expect([files.getFileInfo('https://c/a.png'), state.names()]).toEqual([null, []]);
  });

  it('stays sound on a full disk', async () => {
    const { files } = await start();
    state.web = {
      'https://c/a.png?1': 'old',
      'https://c/a.png?2': 'x'.repeat(500),
      'https://c/b.png': 'x'.repeat(500),
    };
    await save(files, 'https://c/a.png?1');
    // Lowered only now, so that the first file and the list are already on the disk. Each of the
    // other files, with 500 characters, is too big even for an empty one.
    state.capacity = 400;
    expect((await save(files, 'https://c/b.png'))?.[0]).toBe(1);
    expect(files.getFileInfo('https://c/b.png')).toBeNull();
    // The older file has made room for one that did not fit.
    expect((await save(files, 'https://c/a.png?2'))?.[0]).toBe(1);
    // The entry and its 3 bytes must go together with the deleted file, or the list would name a
    // file that is not there.
    expect([files.getFileInfo('https://c/a.png'), files.getCacheUseSize()]).toEqual([null, 0]);
    expect(state.names()).toEqual([files.fileListName]);
  });

  // The totals differ by one byte and fix the limit: eviction starts as soon as the used size and
  // the new file together reach 186 times MEGABYTE, not only beyond it.
  it.each([
    [195_035_135, 0],
    [195_035_136, 1],
  ])('with %i bytes it starts %i evictions', async (total, evictions) => {
    const { files } = await start();
    const evict = vi.spyOn(files, 'onClearCacheRes');
    files.filesListObj.fileUsedSize = total - 1000;
    files.checkCacheSize(1000);
    expect(evict).toHaveBeenCalledTimes(evictions);
  });

  it('makes room by deleting the files saved longest ago', async () => {
    const { files } = await start();
    // Saved at 9, 5, 1 and 5, in an order that is not sorted, so the position in the list cannot
    // give the right result by chance. The file a is the oldest, b and c are equal, and d is the
    // newest.
    const list = ['d', 'b', 'a', 'c'].map((name, i) => entry(name, 4 * MEGABYTE, [9, 5, 1, 5][i]));
    for (const { md5 } of list) state.disk.set(files.getFileNativePath(md5), 'x');
    Object.assign(
      files.filesListObj,
      { fileUsedSize: 16 * MEGABYTE },
      Object.fromEntries(list.map((e) => [e.readyUrl, e])),
    );
    files.onClearCacheRes();
    // The entry is gone at once, before the host has answered the deletion, so nobody is given a
    // path that is about to vanish.
    expect(files.getFileInfo('a')).toBeNull();
    // Deleting a file that is already being evicted succeeds and must not take its size off twice:
    // 16 megabytes less three files of 4 leave 4.
    expect(await answerOf((handler) => files.deleteFile('', 'a', handler))).toEqual([0]);
    expect(Object.keys(files.filesListObj).sort()).toEqual(['d', 'fileUsedSize']);
    expect([files.getCacheUseSize(), files.isClearing]).toEqual([4 * MEGABYTE, false]);
  });

  it.each([
    [false, true],
    [true, false],
  ])('on a host where undeleted files are forgotten: %s, the entry stays: %s', async (forgetsUndeleted, stays) => {
    const { files } = await start(undefined, forgetsUndeleted);
    // An entry without a file on the disk, so the host's deletion fails. The caller hears 0 on
    // both kinds of host; only the fate of the entry differs.
    files.filesListObj.gone = entry('gone', 1, 1);
    expect(await answerOf((handler) => files.deleteFile('', 'gone', handler))).toEqual([0]);
    expect(files.getFileInfo('gone') !== null).toBe(stays);
  });

  it('deletes files that have been saved in a newer version since', async () => {
    const adapter = await start();
    // Two names come in two versions each, a and files, and b in one. The first two addresses are
    // therefore outdated, and slice(2) below is what has to remain.
    const urls = ['a_100001.png', 'files_1_etc.bin', 'b_100001.png', 'a_100002.png', 'files_2_etc.bin'];
    for (const url of urls) {
      state.web[`https://c/${url}`] = url;
      await save(adapter.files, `https://c/${url}`);
      now++;
    }
    expect(await answerOf((handler) => adapter.deleteUnVerFile(handler))).toEqual([2]);
    const isKept = (url: string) => adapter.files.getFileInfo(`https://c/${url}`) !== null;
    expect(urls.filter(isKept)).toEqual(urls.slice(2));
    // A second run finds nothing more, so the first has removed the entries along with the files.
    expect(await answerOf((handler) => adapter.deleteUnVerFile(handler))).toEqual([0]);
  });

  it('leaves head images of players out', async () => {
    const { files } = await start();
    const url = 'https://thirdwx.qlogo.cn/mmopen/1/132';
    state.web[url] = 'face';
    // The caller still gets the temporary path of the download, but no entry is made for it.
    expect((await save(files, url))?.[1]).toContain('http://tmp/');
    expect(files.getFileInfo(url)).toBeNull();
  });
});

it('a loader takes cached files from the disk, and fetches them anew when they are gone', async () => {
  const { files } = await start();
  const fetched: string[] = [];
  transport.request = async (address) => (fetched.push(address), { fresh: true });
  transport.picture = async (address) => {
    fetched.push(address);
    // Paths below /user are those of the cache. Here they fail once their file is missing, as on a
    // real host.
    if (address.startsWith('/user') && !state.disk.has(address)) throw new Error('gone');
    return { width: 1, height: 1 } as HTMLImageElement;
  };
  state.web = { 'https://c/a.json': '{"cached":true}', 'https://c/p.png': 'p' };
  await save(files, 'https://c/a.json');
  await save(files, 'https://c/p.png');
  const load = (url: string) =>
    new Promise((done) => loader.load(url, Handler.create(null, done), null, null, 1, true, null, true));
  expect(await load('https://c/a.json')).toEqual({ cached: true });
  const picture = files.getFileNativePath(files.getFileInfo('https://c/p.png')!.md5);
  await load('https://c/p.png');
  // The JSON file is read through the host's file system and never reaches the transport, so only
  // the path of the picture is recorded.
  expect(fetched).toEqual([picture]);

  // Removes the files but not their entries, so the cache still believes that it has them and the
  // loader has to find out by failing.
  for (const path of [...state.disk.keys()]) if (/\d\.(png|json)$/.test(path)) state.disk.delete(path);
  expect(await load('https://c/a.json')).toEqual({ fresh: true });
  const again = load('https://c/p.png');
  await settled();
  await settled();
  await again;
  // The picture is first tried at its dead path. That failure makes MiniImage forget the entry,
  // and the next attempt uses the address.
  expect(fetched).toEqual([picture, 'https://c/a.json', picture, 'https://c/p.png']);
});

it('a sound that the host cannot open ends, and is fetched the next time', async () => {
  const { files } = await start();
  state.web = { 'https://c/hit.mp3': 'hit' };
  await save(files, 'https://c/hit.mp3');
  const opened: string[] = [];
  const on: Record<string, () => void> = {};
  const createInnerAudioContext = () => ({
    onEnded() {},
    onError: (listener: () => void) => void (on.error = listener),
    // Reads the source only when playing starts, so it records what the channel has set by then.
    play(this: { src: string }) {
      opened.push(this.src);
    },
    // Stopping raises the error once more, so a channel that stops its sound while handling an
    // error must not run in circles.
    stop: () => on.error(),
    destroy() {},
  });
  connectHost({ ...miniHost().host, createInnerAudioContext } as any);
  const path = files.getFileNativePath(files.getFileInfo('https://c/hit.mp3')!.md5);
  const playing = [];
  // The first round opens the cached path, and its error removes the entry; the second round then
  // opens the address. Both channels must have ended after their error.
  for (let i = 0; i < 2; i++) {
    const channel = SoundManager.playSound('https://c/hit.mp3')!;
    await settled();
    on.error();
    playing.push(channel.isPlaying);
  }
  expect([opened, playing]).toEqual([
    [path, 'https://c/hit.mp3'],
    [false, false],
  ]);
});

describe('the background downloader', () => {
  const url = (name: string) => `https://c/${name}.png`;

  it('runs three at a time and goes on with the newest when all have ended', async () => {
    await start();
    const asked: string[] = [];
    const answers: Handler[] = [];
    // Keeps the handlers, so a download ends only when the test runs its handler.
    IMiniFileMgr.downOtherFiles = (address, handler) => void (asked.push(address), answers.push(handler));
    for (const name of 'abcde') MiniCacheMgr.downLoadFile(url(name));
    // With a and b ended, d and e still wait, because c is running: the waiting list is not
    // touched until the last one has ended. A failure, code 1, frees its place just like a
    // success.
    answers[0].runWith([0]);
    answers[1].runWith([1]);
    expect(asked).toEqual(['a', 'b', 'c'].map(url));
    MiniCacheMgr.downLoadFile(url('f'));
    // Not asked for although only c and f are running, and not later either, so it has not been
    // put on the waiting list.
    MiniCacheMgr.downLoadFile('https://c/f.json');
    expect(asked.splice(0)).toEqual(['a', 'b', 'c', 'f'].map(url));
    answers[2].runWith([0]);
    // Makes e, the newest that waits, look cached already. When f ends as the last one, e is
    // passed over and d is fetched.
    IMiniFileMgr.getFileInfo = (address) => (address === url('e') ? { md5: 'e' } : null);
    answers[3].runWith([0]);
    expect(asked).toEqual([url('d')]);
  });

  it.each([
    ['https://c/img/a_123456.png', true],
    ['https://c/img/a_654321.png', false],
    ['https://c/img/a.png', false],
    ['https://c/files_20240102_mix_etc.bin', false],
    ['', false],
  ])('finds the version of "%s" current: %s', (address, isRight) => {
    // Knows the path without its version part only. The first address gives a.png and 123456,
    // which agree; the second has another number, and the third carries none to compare.
    MiniCacheMgr.getVersion = (path) => (path === 'https://c/img/a.png' ? '123456' : undefined);
    expect(MiniCacheMgr.isRightVersion(address)).toBe(isRight);
  });
});

it('adapters start once, and only in their own host', async () => {
  const { host } = miniHost();
  vi.stubGlobal('wx', host);
  ALIMiniAdapter.init(true);
  vi.stubGlobal('my', host);
  ALIMiniAdapter.init(true);
  // The first call finds no global `my`. The second shows that having one is not enough to start
  // this adapter here.
  expect([ALIMiniAdapter.systemInfo, ALIMiniAdapter.files.fileNativeDir]).toEqual([null, null]);
  const log = vi.fn();
  MiniCacheMgr.setLogFun(log);
  MiniAdpter.init(true);
  MiniAdpter.init(false, true);
  // The second init has asked for the opposite flags, and they have not been taken over.
  expect([MiniAdpter.isPosMsgYu, MiniAdpter.isZiYu, MiniAdpter.systemInfo?.model]).toEqual([true, false, 'phone']);
  MiniAdpter.files.errorLog('gone:', 'a.png');
  expect(log).toHaveBeenCalledWith('error=gone:a.png');
  const encodings = [MiniAdpter, ALIMiniAdapter].map((adapter) => adapter.getUrlEncode('a.fnt', 'arraybuffer'));
  expect(encodings).toEqual(['utf8', '']);
  // Lets the host answer what init has begun before afterEach removes the globals.
  await settled();
});

it('requests and connections go through the host that offers them', async () => {
  const { host } = miniHost();
  const sent: ArrayBuffer[] = [];
  const on: Record<string, (event?: any) => void> = {};
  const listen = (name: string) => (listener: (event?: any) => void) => void (on[name] = listener);
  const socket = {
    onOpen: listen('open'),
    onMessage: listen('message'),
    onError: listen('error'),
    onClose: listen('close'),
  };
  connectHost({
    ...host,
    // The host reports success even with status 500 and sends the same data both times, so it is
    // HttpRequest that has to judge the status.
    request: ({ url, success }) => success?.({ statusCode: url === 'good' ? 200 : 500, data: '{"a":1}' }),
    connectSocket: () => ({ ...socket, send: ({ data }) => void sent.push(data as ArrayBuffer), close() {} }),
  });
  const ask = (url: string) =>
    new Promise((done) => {
      const request = new HttpRequest();
      // Either event settles the promise, so ask gives the parsed data or the text of the error.
      for (const type of ['complete', 'error']) request.on(type, null, done);
      request.send(url, { responseType: 'json' });
    });
  expect(await ask('good')).toEqual({ a: 1 });
  expect(await ask('bad')).toContain('500');

  const client = new WebSocketClient();
  const heard: unknown[] = [];
  client.on('message', null, (data: unknown) => heard.push(data));
  client.connect('game.x', 1);
  // The socket has to be open before flush can send the byte written to the output.
  on.open();
  client.output.writeByte(7);
  client.flush();
  on.message({ data: 'answer' });
  on.close();
  expect([new Uint8Array(sent[0]), heard, client.connected]).toEqual([new Uint8Array([7]), ['answer'], false]);
});

it('players type on the keyboard of a host that has one', () => {
  const { host } = miniHost();
  const on: Record<string, (state?: any) => void> = {};
  const listen = (name: string) => (listener: (state?: any) => void) => void (on[name] = listener);
  const [showKeyboard, updateKeyboard, hideKeyboard] = [vi.fn(), vi.fn(), vi.fn()];
  const listeners = { onKeyboardInput: listen('input'), onKeyboardComplete: listen('complete') };
  connectHost({ ...host, showKeyboard, updateKeyboard, hideKeyboard, ...listeners });
  const field = stage.addChild(new TextInput());
  Object.assign(field, { text: 'an', maxChars: 3 });
  field.focus = true;
  expect(showKeyboard).toHaveBeenCalledWith(expect.objectContaining({ defaultValue: 'an', maxLength: 3 }));
  on.input({ value: 'ann' });
  // What fits is not sent back to the keyboard. Only a text that had to be cut, here "anna" to
  // "ann", is returned, so that keyboard and field show the same.
  expect(updateKeyboard).not.toHaveBeenCalled();
  on.input({ value: 'anna' });
  expect([field.text, updateKeyboard.mock.calls]).toEqual(['ann', [[{ value: 'ann' }]]]);
  on.complete();
  expect([field.focus, hideKeyboard.mock.calls.length]).toEqual([false, 1]);
  // Input that arrives after the keyboard has closed must not change the field any more.
  on.input({ value: 'late' });
  expect(field.text).toBe('ann');
  // The listener empties the field during focusing, and the keyboard must open with that text
  // instead of the earlier "ann".
  field.on('focus', null, () => (field.text = ''));
  field.focus = true;
  expect(showKeyboard).toHaveBeenLastCalledWith(expect.objectContaining({ defaultValue: '' }));
  field.removeSelf();
  setHostKeyboard(null);
});

it.each([false, true])('texts are kept in the storage of the host; on Alipay: %s', (isAlipay) => {
  const kept = new Map<string, string>();
  Browser.onAlipayMiniGame = isAlipay;
  connectHost({
    ...miniHost().host,
    // For a missing key one kind of host gives a record holding null and the other an empty text;
    // LocalStorage has to turn both into null.
    getStorageSync: (key: any) => (isAlipay ? { data: kept.get(key.key) ?? null } : (kept.get(key) ?? '')),
    setStorageSync: (key: any, value = '') => void (isAlipay ? kept.set(key.key, key.data) : kept.set(key, value)),
    removeStorageSync: (key: any) => void kept.delete(isAlipay ? key.key : key),
  });
  LocalStorage.setItem('language', 'zh');
  // Looks into the map as well, to show that the text really lies in the host's storage under the
  // plain key.
  const found = [kept.get('language'), LocalStorage.getItem('language')];
  LocalStorage.removeItem('language');
  expect([...found, LocalStorage.getItem('language')]).toEqual(['zh', 'zh', null]);
  // afterEach does not reset these two, and later tests would otherwise go on with this host's
  // storage.
  Browser.onAlipayMiniGame = false;
  LocalStorage.store = null;
});
