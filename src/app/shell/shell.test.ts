/*
 * Runs the bridge, the login, adverts and the file cache against a fake native shell. Each command
 * the client sends lands in `sent`, and if `answers` has an entry for it the reply comes back
 * within the same call, so a successful login is over when `start` returns. `push` uses the same
 * reply function for news that the shell sends unasked, so a command must have gone out before.
 * App, Params and the statics of ConchSDK outlive a test, hence the resets in the hooks.
 */
import { Browser, LocalStorage, type NativeRuntime, timer, transport } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { App, ConchSDK, GameLogin, Params, PlatformConch, page } from '../index';

/** What the client sent, and the way in which the shell answers. */
const sent: { cmd: string; cxt: Record<string, unknown> }[] = [];
let called: [className: string, method: string];
let reply: (text: string) => void;
let answers: Record<string, unknown>;
/**
 * JSON.stringify leaves out an undefined `cxt`, so news without data arrives as a bare command.
 */
const push = (cmd: string, cxt?: unknown) => reply(JSON.stringify({ cmd, cxt }));
const commands = () => sent.map(({ cmd }) => cmd);

const files = new Map<string, string>();
let table: string | null;
const shell = {
  callClass(className, method, text, takeReply) {
    called = [className, method];
    reply = takeReply;
    const command = JSON.parse(text);
    sent.push(command);
    // `in` rather than a truth test, since `false` is an answer too: it stands for a shell that
    // fails.
    if (command.cmd in answers) push(command.cmd, answers[command.cmd]);
  },
  readText: (name) => files.get(name) ?? '',
  writeText: (name, text) => void files.set(name, text),
  appCache: {
    cacheDir: '/cache',
    urlMapper: null,
    resourceId: (name) => files.get(name) ?? '',
    setResourceId: (name, id) => void files.set(name, id),
    setFileTable: (text) => {
      table = text;
    },
  },
} as Partial<NativeRuntime> as NativeRuntime;

const login = { ret: true, gid: 7, pid: 8, token: 'a+b/c=', appVer: '120', timestamp: 99, uid: 'ann' };
const real = { ...transport };
const freshApp = { ...App };
const states: string[] = [];

beforeEach(() => {
  // Emptied in place, because the fake shell and the panel hold on to these arrays.
  sent.length = states.length = 0;
  files.clear();
  table = null;
  answers = {
    getAppConfig: { refer: 'r', gid: 7, pid: 8, packageName: 'p', platCode: 'Morvik', appVer: '120' },
    login,
    changeAccount: login,
    getIMEI: { IMEI: 'phone' },
    getSign: { ret: true, sign: 's' },
  };
  LocalStorage.store = null;
  LocalStorage.removeItem('setSwitchAccountHang');
  Browser.native = shell;
  Object.assign(Browser, { isAndroid: true, isIOS: false, userAgent: 'Mozilla/5.0 (Linux; Android 14)' });
  Object.assign(App, freshApp, { sdkLogined: false, cdnList: ['/c1/', '/c2/'] });
  Object.assign(Params, { gamePlat: 'Morvik', _language: null });
  transport.request = async () => 'ok';
  App.refresh = vi.fn();
  App.alert2 = vi.fn();
  const silent = { refreshImgAndLab() {}, updateLogo() {} };
  GameLogin.ins.m_loginPanel = { ...silent, setState: (state: string) => states.push(state) } as any;
  vi.spyOn(GameLogin.ins, 'openLoginPanel').mockImplementation(() => {});
  quiet('log');
});
afterEach(() => {
  Browser.native = null;
  Object.assign(Browser, { isAndroid: false, isIOS: false, userAgent: '' });
  Object.assign(transport, real);
  ConchSDK.bridge = ConchSDK.callbacks = null;
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('the bridge', () => {
  // Browser.isAndroid stays true in all rows, so the outcome hangs on the userAgent alone; the
  // Macintosh row pairs the iPhone's class names with the Android mark.
  it.each([
    ['Linux; Android 14', ['com.halvex.h5.SdkMgr', 'OnCall'], 'Android'],
    ['iPhone; CPU iPhone OS', ['SdkMgr', 'OnCall:'], 'Ios'],
    ['Macintosh; Intel', ['SdkMgr', 'OnCall:'], 'Android'],
  ])('calls the class of a phone that says "%s"', (system, names, os) => {
    Browser.userAgent = `Mozilla/5.0 (${system})`;
    const time = ConchSDK.getSign(() => {});
    expect(called).toEqual(names);
    expect(sent).toEqual([{ cmd: 'getSign', cxt: { os, time } }]);
    // A precision of -1 allows a difference below 5, here seconds.
    expect(Number(time)).toBeCloseTo(Date.now() / 1000, -1);
  });

  it('hands answers to who listens now, and drops the rest', () => {
    const heard: unknown[] = [];
    const listen = (name: string) => (command: string, data: unknown) => heard.push([name, command, data]);
    ConchSDK.getIMEI(listen('first'));
    ConchSDK.pushPause(listen('pause'));
    // The fake shell has answered getIMEI at once; that answer is not what is tested.
    heard.length = 0;
    ConchSDK.getClip(listen('clip'));
    ConchSDK.sdkcall('getClip', {}, null);
    // The null listener took the place of `clip`. `constructor` is a name that plain objects
    // inherit, so a look-up that accepts inherited names would find a function there.
    for (const name of ['getClip', 'constructor', 'never sent', 'pushPause']) push(name);
    reply('no JSON');
    reply('null');
    expect(heard).toEqual([['pause', 'pushPause', {}]]);
  });

  it('is silent outside the app', () => {
    Browser.native = null;
    const heard = vi.fn();
    expect(ConchSDK.getSign(heard)).toMatch(/^\d+$/);
    expect([sent.length, heard.mock.calls.length]).toEqual([0, 0]);
  });
});

describe('the login', () => {
  const start = (next = vi.fn()) => {
    PlatformConch.ins.queueSdkInit(() => PlatformConch.ins.queueSdkLogin(next));
    return next;
  };

  it('gets account, phone and sign before it goes on', () => {
    expect(start()).toHaveBeenCalledTimes(1);
    // Other commands may be sent in between; what counts is that these four come in this order.
    const asked = ['getAppConfig', 'login', 'getIMEI', 'getSign'];
    expect(commands().filter((cmd) => asked.includes(cmd))).toEqual(asked);
    expect({ ...App }).toMatchObject({ token: 'a%2Bb%2Fc%3D', uid: 'ann', appVer: '120', IMEI: 'phone', sign: 's' });
    expect([Params.gid, Params.PID, Params.isTest]).toEqual(['7', '8', false]);
  });

  it('overseas, takes the time of the login for signs and the token as it is meant', () => {
    answers.getAppConfig = { ...(answers.getAppConfig as object), platCode: 'taiwan' };
    answers.login = { ...login, token: 'a%2Bb' };
    start();
    expect([App.token, App.time]).toEqual(['a+b', '99']);
  });

  it.each([
    ['the game was taken offline', 'gameOffline', {}, 'a%2Bb%2Fc%3D'],
    ['the player took another account', 'pushSwitchAccount', { ...login, token: 'new' }, 'new'],
  ])('goes on by itself after a restart because %s', (_reason, news, data, token) => {
    start();
    push(news, data);
    expect(App.refresh).toHaveBeenCalled();
    vi.stubGlobal('location', { search: '?relogin=true' });
    sent.length = 0;
    expect(start()).toHaveBeenCalledTimes(1);
    expect(commands()).not.toContain('changeAccount');
    // In the second row `new` stands in the pushed data alone, while `login` would still answer
    // the old token, so the new one must have been kept for the restart.
    expect(App.token).toBe(token);
    // The address still says relogin, yet the restart has already had its one free pass, so this
    // time the shell gets changeAccount.
    start();
    expect(commands()).toContain('changeAccount');
  });

  it('waits for Enter after a failure on Android, and repeats itself on iPhones', () => {
    answers.login = { ret: false };
    const next = start();
    expect(states).toEqual(['State_enter']);
    Object.assign(Browser, { isAndroid: false, isIOS: true });
    PlatformConch.ins.queueSdkLogin(next);
    // Set after the iPhone's first attempt has failed, so just a retry can succeed. The retry
    // waits for the timer, which is stepped by hand; a single call after two steps shows that
    // success is not reported twice.
    answers.login = login;
    expect(next).not.toHaveBeenCalled();
    timer.update();
    timer.update();
    expect(next).toHaveBeenCalledTimes(1);
  });

  it.each(['getAppConfig', 'login', 'getIMEI', 'getSign'])('tells when the shell fails at %s', (command) => {
    answers[command] = false;
    expect(start()).not.toHaveBeenCalled();
    expect(App.alert2).toHaveBeenCalledTimes(1);
  });
});

it.each([
  [{ ret: true }, ['closed', 'reward']],
  [{ ret: false }, ['closed']],
  [{}, ['closed']],
])('an advert that ends with %j', (answer, expected) => {
  // The order counts: `closed` comes before `reward`, and the reconnection below must not add a
  // second `closed`.
  const log: string[] = [];
  answers.motivateAdvertising = answer;
  PlatformConch.ins.playAppAdVideo(
    () => log.push('reward'),
    'ad',
    () => log.push('closed'),
  );
  // A reconnection ends whatever is still open.
  PlatformConch.playAppAdVideoOver(0);
  expect(log).toEqual(expected);
});

describe('the file cache', () => {
  const words = (...values: number[]) => new Uint32Array(values).buffer;
  const magic = 0xffeeddcc;
  const checkText = 'a'.repeat(32);
  // Twelve words stand before the pairs: four, then eight of four bytes 0x61 each, that is 32
  // times the letter a, which is `checkText`.
  const head = [magic, 1, 0x00ffffff, 0, ...Array(8).fill(0x61616161)];

  it.each([
    ['a plain table', words(magic, 1, 0xab, 0x10, 0, 2), undefined, 'ab 10\n0 2\n'],
    ['an extended one', words(...head, 0xab, 0x10), checkText, 'ab 10\n'],
    ['a wrong check text', words(...head, 0xab, 0x10), 'b'.repeat(32), ''],
    ['an odd length', words(magic, 1, 0xab), undefined, ''],
    ['another version', words(magic, 2, 0xab, 0x10), undefined, ''],
    ['nothing', words(), undefined, ''],
    ['a text', 'table', undefined, null],
  ])('reads %s', (_name, data, text, expected) => {
    // Pairs come out in hex, one to a line. Three words leave half a pair and give an empty text;
    // what is no buffer gives null.
    expect(PlatformConch.bindcc2string(data, 1, text)).toBe(expected);
  });

  // A tail of six digits is cut, one of seven is kept; the eight digits before `_mix` go as well.
  // Both CDN prefixes turn into mainCdn, while another host stays.
  it.each([
    ['/c2/res/a_123456.png', 'http://g.x/app/res/a.png'],
    ['/c2/res/a_1234567.png', 'http://g.x/app/res/a_1234567.png'],
    ['/c1/files_20240102_mix_etc.bin', 'http://g.x/app/files_mix_etc.bin'],
    ['http://g.x/app/files_mix_pvr.bin', 'http://g.x/app/files_mix_pvr.bin'],
    ['http://other.x/a_123456.png', 'http://other.x/a.png'],
    ['', ''],
  ])('keeps %s as %s', (url, key) => {
    vi.spyOn(App, 'mainCdn', 'get').mockReturnValue('http://g.x/app/');
    expect(PlatformConch.transUrl(url)).toBe(key);
  });

  it('fetches a new table once, from the first CDN that has it', async () => {
    const asked: string[] = [];
    transport.request = async (address) => {
      asked.push(address);
      if (address.startsWith('/c1/')) throw new Error('down');
      return words(magic, 1, 0xab, 0x10);
    };
    page.filetable = 'table_1';
    const load = () => new Promise<void>((next) => PlatformConch.ins.downDccFile(next));
    await load();
    expect([asked, table]).toEqual([['/c1/table_1', '/c2/table_1'], 'ab 10\n']);
    table = null;
    await load();
    expect([asked.length, table]).toEqual([2, 'ab 10\n']);
    // The second load asked nobody and still set the table; with this entry emptied, the third
    // asks both CDNs again, and 2 + 2 makes 4.
    files.set('filetable_game', '');
    await load();
    expect(asked).toHaveLength(4);
    delete page.filetable;
  });
});
