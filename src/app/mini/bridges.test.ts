/*
 * Runs the bridges of four mini-game hosts against a simulated host, with network, SDK and
 * packages replaced. enter puts a host's globals and browser flag in place and returns its bridge;
 * the test then answers through state, web and the sdk mocks and reads the outcome from reports,
 * errors, required and the recorded host calls. App, Params, Browser and page are shared between
 * tests: beforeEach and afterEach reset a fixed set of their fields, and a test that changes
 * others has to restore them itself. settled lets pending promises and engine timers run before an
 * expectation.
 */
import { Browser, forgetSingle, LocalStorage, loader, Stage, stage, timer, transport } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { miniHost } from '../../../tests/miniHost';
import { App, GameLogin, Params, PlatformAliPay, PlatformMiniBase, PlatformTT, PlatformWechat, page } from '../index';
import { ServerVO } from '../server/ServerVO';
import { deleteOrphans } from './CacheClearing';
import { getValue, getWxStr, initUiAndCfgTable } from './nameTable';

type Host = 'WeChat' | 'QQ' | 'Alipay' | 'ByteDance';
type Callback = (answer?: unknown) => void;

/**
 * WeChat and QQ share one flag; what sets QQ apart here is the extra qq global in enter.
 */
const flags = { WeChat: 'onMiniGame', QQ: 'onMiniGame', Alipay: 'onAlipayMiniGame', ByteDance: 'ttMiniGame' } as const;
const noFlags = { onMiniGame: false, onAlipayMiniGame: false, ttMiniGame: false, isPc: false, userAgent: '' };
const real = { ...transport };
const freshApp = { ...App };
let state: ReturnType<typeof miniHost>['state'];
/** Part of an address → its text. */
let web: Record<string, string>;
let required: string[];
let reports: string[];
let errors: string[];
const sdk = { login: vi.fn(), dataReport: vi.fn(), pay: vi.fn(), checkLimit: vi.fn(), getIOSGameLink: vi.fn() };

const bridgeOf = (host: Host) =>
  host === 'Alipay' ? PlatformAliPay.ins : host === 'ByteDance' ? PlatformTT.ins : PlatformWechat.ins;

/** Puts the launcher into a host; the player has not done anything yet. */
function enter(host: Host) {
  const made = miniHost();
  state = made.state;
  vi.stubGlobal({ Alipay: 'my', ByteDance: 'tt', QQ: 'wx', WeChat: 'wx' }[host], made.host);
  if (host === 'QQ') vi.stubGlobal('qq', made.host);
  vi.stubGlobal(host === 'Alipay' ? 'ALISDK' : 'VLSDK', sdk);
  Browser[flags[host]] = true;
  // The bridge is asked for last, when globals and flag are in place, as it may look at them while
  // it is built.
  return bridgeOf(host);
}
const settled = async () => {
  // Each round waits for one macrotask, by which time the promise queue has drained, and then
  // moves the engine's timers; ten rounds let chains of several requests finish.
  for (let i = 0; i < 10; i++) {
    await new Promise((done) => setTimeout(done));
    timer.update();
  }
};
/**
 * Each call makes another object. Packages compares servers by identity, so even an equal version
 * counts as a new choice.
 */
const server = (serverVersion: string | number) => Object.assign(new ServerVO(), { serverId: 1, serverVersion });

beforeEach(() => {
  web = {};
  required = [];
  reports = [];
  errors = [];
  for (const call of Object.values(sdk)) call.mockReset();
  Object.assign(App, freshApp, { recordList: [], QualityUser: -1, QualityUserRefer: null, isNewRole: false });
  Object.assign(App, { send: (code: string) => reports.push(code), sendError: (text: string) => errors.push(text) });
  Object.assign(Params, { PID: '1', gid: '2', gamePlat: 'Morvik', jsPath: '', SERVER: 1 });
  transport.request = async (address) => {
    // The first key of web that occurs in the address wins; an address without one fails like a
    // missing file.
    const path = Object.keys(web).find((part) => address.includes(part));
    if (!path) throw new Error('404');
    return web[path];
  };
  page.require = (path: string) => void required.push(path);
  GameLogin.ins.m_loginPanel = { setLoading() {}, updateFont() {}, updateServerName() {} } as any;
  quiet('log', 'info', 'warn', 'error');
});
afterEach(() => {
  // Without this the next test would get the singleton of the last one, made for a host that is
  // gone.
  for (const Class of [PlatformWechat, PlatformAliPay, PlatformTT]) forgetSingle(Class);
  Object.assign(Browser, noFlags);
  Object.assign(transport, real);
  delete page.require;
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('the login', () => {
  // Both places for uid are filled with different values: 7 inside user, 8 beside it. The account
  // tells which one the bridge read, and only the QQ row expects 8.
  const answer = { token: 'a b', time: '5', sign: 's', user: { uid: 7, openid: 'o' }, uid: 8, openid: 'q' };

  it.each([
    ['WeChat', undefined, '7', 2, ['10002', '10003', '13001']],
    ['WeChat', '0', '7', 0, ['10002', '10003', '13000']],
    ['WeChat', '3', '7', 3, ['10002', '10003']],
    ['QQ', undefined, '8', -1, ['10002', '10003']],
    ['Alipay', undefined, '7', -1, ['10002', '10003', '13001']],
  ] as const)('on %s, with region %s', async (host, region, account, quality, codes) => {
    const bridge = enter(host);
    web['/api/v1/adverts/cp_params'] = JSON.stringify({ state: 0, data: { region_id: region } });
    // refer comes only with a region. Region '0' is a text and therefore truthy, so it brings one
    // too.
    sdk.login.mockImplementation((_game, done: Callback) => done({ ...answer, refer: region && 'r' }));
    const next = vi.fn();
    bridge.sdkLogin(next);
    await settled();
    expect([next.mock.calls.length, App.token, Params.userAccount, App.QualityUser]).toEqual([
      1,
      'a%20b',
      account,
      quality,
    ]);
    expect(reports).toEqual(codes);
  });

  // Four calls are the first try and three more. An empty answer is treated like a refusal.
  it.each([
    ['refuses', (_game: unknown, _done: Callback, failed: Callback) => failed(), 4],
    ['answers nothing', (_game: unknown, done: Callback) => done(), 4],
  ])('ends in a message when the SDK %s', (_name, login, tries) => {
    const bridge = enter('WeChat');
    sdk.login.mockImplementation(login);
    bridge.sdkLogin(() => {});
    expect(sdk.login).toHaveBeenCalledTimes(tries);
    expect(state.called('showModal').map(({ content }) => content)).toEqual(['SDK初始化失败，请重新启动游戏。']);
    state.called('showModal')[0].complete();
    expect(state.called('restartMiniProgram')).toHaveLength(1);
  });

  it('ends in a message when there is no SDK', () => {
    const bridge = enter('ByteDance');
    vi.stubGlobal('VLSDK', undefined);
    bridge.sdkLogin(() => {});
    expect(state.called('showModal')).toHaveLength(1);
  });
});

it('a returning player comes from the host into the game', async () => {
  enter('WeChat');
  const record = { serverId: 1, name: '一区', state: 1, serverVersion: 2 };
  const details = {
    userName: 'ann',
    domain: 'game.x',
    port: 1,
    sslPort: 2,
    serverId: 1,
    cdn: '/c1/;/c2/',
    verJs: 'v2.js',
  };
  const guide = { time: 1, sign: 'g', account: 'ann', guideServer: record };
  const check = { time: 2, sign: 'c', account: 'ann', ext1: JSON.stringify(details) };
  web['login/guide'] = JSON.stringify({ state: 0, data: guide });
  web['login/check'] = JSON.stringify({ state: 0, data: check });
  // Only the second address of cdn has the file, so loading has to move on from /c1/ to /c2/.
  web['/c2/v2.js'] = 'var filesXML = "f.bin"';
  sdk.login.mockImplementation((_game, done: Callback) => done({ token: 't', user: { uid: 7, openid: 'o' } }));
  state.answers.loadSubpackage = ({ success }) => success();
  vi.stubGlobal('loadTableData', (done: () => void) => done());
  const init = vi.fn();
  // Besides noting the path, this defines the globals that the game needs from game.js and
  // inflate.js.
  page.require = (path: string) => {
    required.push(path);
    if (path === '../main/game.js')
      vi.stubGlobal('com', {
        Game: class {
          init = init;
        },
      });
    if (path === '../main/inflate.js') vi.stubGlobal('Zlib', {});
  };
  const panel = { setLoading() {}, updateFont() {}, updateServerName() {}, updateVerCodeInfo() {}, updateLogo() {} };
  GameLogin.ins.m_loginPanel = { ...panel, setState() {} } as any;
  vi.spyOn(GameLogin.ins, 'showNotice').mockImplementation(() => {});

  App.startLogin();
  await settled();
  expect(init).not.toHaveBeenCalled();
  App.tryEnterGame(true);
  await settled();
  expect(init).toHaveBeenCalledTimes(1);
  // The first has not answered.
  expect(Stage.CDN_LIST).toEqual(['/c2/', '/c1/', '/c2/']);
  expect(PlatformMiniBase.getShareImgs()).toMatch('/c2/');
  expect(required).toEqual([
    '../sdk/parser.js',
    '../sdk/sdk.js',
    '../main/tables.js',
    '../main/game.js',
    '../main/inflate.js',
  ]);
  // PORT is 2, the sslPort, not the port 1 next to it.
  expect([Params.IP, Params.PORT, Params.userAccount]).toEqual(['game.x', 2, 'ann']);
  delete page.filesXML;
});

describe('the packages', () => {
  /** Package → ends its loading. */
  let loads: Record<string, { success: () => void; fail: () => void }>;
  let tables: (() => void)[];

  const start = () => {
    const bridge = enter('WeChat');
    loads = {};
    tables = [];
    // Loading is held open: a test ends it by calling success or fail, in the order it wants.
    state.answers.loadSubpackage = (options) => void (loads[options.name] = options);
    vi.stubGlobal('loadTableData', (done: () => void) => tables.push(done));
    // A text, as in the version file, while server(2) has a number. They are compared as texts, so
    // server(2) gets mainnew and server(1) gets main.
    page.serverVersion = '2';
    return bridge;
  };

  it('start the script of the selected server, though another version has loaded meanwhile', () => {
    const bridge = start();
    const next = vi.fn();
    App.selectedServer = server(1);
    bridge.preloadSubpack2();
    App.selectedServer = server(2);
    bridge.preloadSubpack2();
    // The repeated call finds mainnew in loadingSubpackDic and starts nothing, so the three loads
    // counted below are main, mainnew and font.
    bridge.preloadSubpack2();
    bridge.loadFont();
    bridge.loadSubpack2(next);
    // main is no longer wanted: its tables.js still runs, but its tables are not prepared, and the
    // list stays empty. The fonts alone do not release the queue either.
    loads.main.success();
    loads.font.success();
    expect([tables.length, next.mock.calls.length]).toEqual([0, 0]);
    loads.mainnew.success();
    tables[0]();
    expect(next).toHaveBeenCalledTimes(1);
    expect(required).toEqual(['../main/tables.js', '../mainnew/tables.js', '../mainnew/game.js']);
    expect(reports).toEqual(['10023', '10024']);
    expect(state.called('loadSubpackage')).toHaveLength(3);
  });

  it("wait for that of a new player's server, though the one for his own is ready", () => {
    const bridge = start();
    const next = vi.fn();
    App.selectedServer = server(1);
    bridge.preloadSubpack2();
    bridge.loadFont();
    loads.font.success();
    loads.main.success();
    tables[0]();
    App.selectedServer = server(2);
    // Fonts and main are ready here, so only the path chosen anew in loadSubpack2 holds the queue
    // back.
    bridge.loadSubpack2(next);
    expect(next).not.toHaveBeenCalled();
    // The version file of that server has been read by now.
    page.serverVersion = '1';
    // Version 2 no longer equals '1', yet the path stays mainnew, because choosePath decides once
    // for the same server object.
    bridge.preloadSubpack2();
    loads.mainnew.success();
    tables[1]();
    expect([next.mock.calls.length, required.at(-1)]).toEqual([1, '../mainnew/game.js']);
  });

  it('come with the server that a player picks in place of a closed one where he would be new', () => {
    start();
    App.importServerData = Object.assign(server(1), { isNewAccount: 1, state: 3 });
    App.setSelectServerAndShowEnter(App.importServerData);
    expect(Object.keys(loads)).toEqual([]);
    App.setSelectServer(Object.assign(server(1), { serverId: 7 }));
    // Both picks have version 1 against '2' and so need main, which is already loading; the fonts
    // are also asked for only once.
    App.setSelectServer(Object.assign(server(1), { serverId: 8 }));
    expect(state.called('loadSubpackage').map(({ name }) => name)).toEqual(['main', 'font']);
  });

  it('bring fonts, which are announced so that texts are drawn anew', () => {
    const bridge = start();
    state.answers.loadFont = (file) => (file.includes('Cu') ? 'bold' : null);
    const announced = vi.fn();
    loader.on('font', null, announced);
    bridge.loadFont();
    loads.font.success();
    loader.off('font', null, announced);
    expect(announced.mock.calls).toEqual([['bold']]);
  });

  it('restart the client at the fourth failure', () => {
    const bridge = start();
    bridge.preloadSubpack2();
    // Each failure but the last replaces loads.main by the next attempt. The count goes 1, 2, 3
    // with a new load each time and at 4 exceeds MOST_RETRIES, hence four loads and then the
    // message.
    for (let i = 0; i < 4; i++) loads.main.fail();
    expect(state.called('loadSubpackage')).toHaveLength(4);
    expect(state.called('showModal')[0].content).toBe('加载主文件失败');
  });
});

it('the version file defines what it may and nothing else', async () => {
  const bridge = enter('WeChat');
  App.cdnList = ['/c/'];
  App.loadList[0].src = 'version.js';
  web['version.js'] = 'var serverVersion = "7"\nvar filesXML = "f.bin"\nvar App = "x"\nvar h5root = 5\n';
  const next = vi.fn();
  bridge.queueLoadScript(next);
  await settled();
  expect([next.mock.calls.length, page.serverVersion, page.filesXML, 'App' in globalThis]).toEqual([
    1,
    '7',
    'f.bin',
    false,
  ]);
  delete page.serverVersion;
  delete page.filesXML;
});

it('follows the network, the notch and the errors of the host', () => {
  const bridge = enter('WeChat');
  state.device.model = 'LIO-AN00';
  state.answers.getNetworkType = ({ success }) => success({ networkType: '4g' });
  bridge.init();
  const kinds = [PlatformMiniBase.networkType];
  // The second change says wifi but is not connected, and the connection wins: 0. 5g gives the
  // same 4 as 4g, and wifi gives 1.
  for (const change of [
    { isConnected: true, networkType: '5g' },
    { isConnected: false, networkType: 'wifi' },
    { isConnected: true, networkType: 'wifi' },
  ]) {
    state.called('onNetworkStatusChange')[0](change);
    kinds.push(PlatformMiniBase.networkType);
  }
  expect([kinds, Params._LiuHai_ADD_HEIGHT]).toEqual([[4, 4, 0, 1], 100]);
  // Of 450 equal errors three are reported: the first, the 200th and the 400th, each with its
  // count.
  for (let i = 0; i < 450; i++) state.called('onError')[0]({ message: 'broken', stack: 'at a' });
  expect(errors).toEqual([1, 200, 400].map((count) => `error=broken\nat a&aerr=${count}`));
  Params._LiuHai_ADD_HEIGHT = 46;
});

it('keeps the share code that a card has brought, and the link that the player came by', () => {
  const bridge = enter('WeChat');
  state.launch = { scene: 1044, query: { shareCode: 'c', guid: 'g', serverId: '3' } };
  bridge.init();
  // The event brings another code, but Sharing applies the launch options again on each show, so c
  // stays.
  state.called('onShow')[0]({ scene: 1001, query: { shareCode: 'other' } });
  expect(bridge.offlineSharedData.shareCode).toBe('c');
  bridge.setQueryByShare(state.launch.query);
  expect(LocalStorage.getJSON('shareQuery')).toEqual({ guid: 'g', serverId: '3' });
  // Without serverId the call still removes the earlier note before it returns.
  bridge.setQueryByShare({ guid: 'g' });
  expect(LocalStorage.getItem('shareQuery')).toBeNull();
});

it('passes an invitation on with the next message where the share panel takes none', () => {
  const bridge = enter('ByteDance') as PlatformTT;
  bridge.init();
  bridge.ttShare('shareCode=c');
  // message empties the stored query as it hands it over, so the second message has none.
  expect([bridge.sharing.message().query, bridge.sharing.message().query]).toEqual(['shareCode=c', undefined]);
});

// Package 648 gets 0 because the mocked link call does not answer. Package 442 under review is
// closed on WeChat but not on ByteDance, since the rules differ by host. 484 and 784 ask
// checkLimit on iOS, which answers 0; off iOS the SDK has no say in 484, and the switch is 1.
it.each([
  ['WeChat', '648', false, false, 0],
  ['WeChat', '442', true, false, 0],
  ['ByteDance', '442', true, false, 1],
  ['Alipay', '484', false, true, 0],
  ['ByteDance', '784', false, true, 0],
  ['WeChat', '484', false, false, 1],
] as const)(
  'on %s, package %s, under review %s, on iOS %s the pay switch is %i',
  (host, PID, audit, isIOS, expected) => {
    const bridge = enter(host);
    Object.assign(Params, { PID, debugAuditing: audit ? 1 : 2, m_paySwitch: 1 });
    Browser.isIOS = isIOS;
    sdk.checkLimit.mockImplementation((_role, done: Callback) => done({ state: 1, data: { switch: 0 } }));
    bridge.initPayType('1', '2', '3');
    expect(Params.m_paySwitch).toBe(expected);
    bridge.pay({});
    expect(sdk.pay).toHaveBeenCalledTimes(expected);
    // isIOS is not among noFlags, and beforeEach does not set the two Params below, so the test
    // resets them here.
    Browser.isIOS = false;
    Object.assign(Params, { debugAuditing: 0, m_paySwitch: 1 });
  },
);

// By these rows come1 shows its panel once a day, and cost only while no day is stored. The day
// 0,0 can never be today, since days of the month begin at 1. The activity named other leaves
// showPanel unset.
it.each([
  [null, 'come1', true],
  ['today', 'come1', false],
  ['0,0', 'come1', true],
  ['0,0', 'cost', false],
  [null, 'cost', true],
  ['0,0', 'other', undefined],
])('after an activity of day %s, a link to "%s" shows its panel: %s', (day, activity, shows) => {
  const bridge = enter('WeChat');
  const now = new Date();
  const actTime = day === 'today' ? `${now.getMonth()},${now.getDate()}` : day;
  LocalStorage.setJSON('activityTime', actTime && { actTime });
  bridge.setActivity({ activity });
  expect(LocalStorage.getJSON('activityTime')?.showPanel).toBe(shows);
});

describe('a rewarded video', () => {
  const advert = { show: vi.fn(), load: vi.fn(), destroy: vi.fn() };
  beforeEach(() => void advert.show.mockReset());
  let on: { onLoad: Callback; onClose: Callback; onError: Callback };
  const play = (host: Host) => {
    const log: string[] = [];
    const note = (name: string) => () => void log.push(name);
    // Answers at once and keeps the options, so a test can fire onLoad, onClose and onError
    // itself.
    const create = (options: typeof on, done: Callback) => {
      on = options;
      done({ state: 1, data: advert });
    };
    const bridge = enter(host);
    advert.show.mockImplementation((_options: object, done: Callback) => done());
    vi.stubGlobal('VLSDK', { ...sdk, createRewardedVideoAd: create, showRewardedVideoAd: advert.show });
    bridge.playAdVideo(note('reward'), 'unit', note('closed'), note('shown'));
    return log;
  };

  it.each([
    [{ isEnded: true }, ['shown', 'closed', 'reward']],
    [undefined, ['shown', 'closed', 'reward']],
    [{ isEnded: false }, ['shown', 'closed']],
  ])('closed with %j rewards once at most', (result, expected) => {
    const log = play('WeChat');
    expect(log).toEqual([]);
    on.onLoad();
    on.onClose(result);
    // The second close claims a full view and still adds nothing, since the first one cleared the
    // handlers.
    on.onClose({ isEnded: true });
    expect(log).toEqual(expected);
  });

  it('is shown as soon as it is made on ByteDance, and again when it has loaded after a failure', () => {
    expect(play('ByteDance')).toEqual(['shown']);
    // The state is SHOWN, so this load is ignored; after onError it is FAILED, and the next load
    // shows the video again.
    on.onLoad();
    expect(advert.show).toHaveBeenCalledTimes(1);
    on.onError();
    on.onLoad();
    expect(advert.show).toHaveBeenCalledTimes(2);
  });

  it.each<[Host, string[]]>([
    ['WeChat', []],
    ['ByteDance', ['shown', 'closed']],
  ])('gives up at the sixth failure on %s, and tells the end only of what was shown', (host, expected) => {
    const log = play(host);
    // Five failures only plan another load; the sixth gives up. On WeChat nothing had loaded, so
    // nothing was shown and closed stays silent. The later onClose finds no handlers, so no reward
    // comes.
    for (let i = 0; i < 6; i++) on.onError();
    on.onClose({ isEnded: true });
    expect([log, state.called('showLoading')]).toEqual([expected, [{ title: '广告拉取失败，请稍后重试' }]]);
  });

  it('of QQ goes through its own object, a new one after each close', () => {
    const bridge = enter('QQ');
    const made: Record<string, Callback>[] = [];
    state.answers.createRewardedVideoAd = () => {
      const own: Record<string, Callback> = {};
      const listen = (name: string) => (listener: Callback) => void (own[name] = listener);
      made.push(own);
      return { ...advert, onLoad: listen('load'), onClose: listen('close'), onError: listen('error') };
    };
    const reward = vi.fn();
    bridge.playAdVideo(reward, 'unit');
    made[0].load();
    made[0].close({ isEnded: true });
    bridge.playAdVideo(reward, 'unit');
    // Two objects were made because the close dropped the first. show counts 1, as the second
    // object has not reported its load.
    expect([made.length, reward.mock.calls.length, advert.show.mock.calls.length]).toEqual([2, 1, 1]);
  });
});

describe('the file cache', () => {
  it('counts down while it is emptied, under a shade', async () => {
    const bridge = enter('WeChat');
    Browser.userAgent = 'MiniGame';
    bridge.adapter._inited = false;
    bridge.init();
    await settled();
    const { files } = bridge.adapter;
    state.disk.set(files.getFileNativePath('orphan.png'), 'x').set(files.getFileNativePath('stuck.png'), 'x');
    // Bound before the spy takes its place, or the spy would call itself.
    const remove = files.deleteMd5File.bind(files);
    vi.spyOn(files, 'deleteMd5File').mockImplementation((path, handler) =>
      path.includes('stuck') ? void handler?.runWith([0]) : remove(path, handler),
    );
    const deleted = vi.fn();
    deleteOrphans(deleted);
    await settled();
    // The total is 1: orphan.png was removed, while stuck.png answered 0 and does not count.
    expect(deleted).toHaveBeenCalledWith(1);

    const shades = stage.childCount;
    bridge.clearAllFile(true, true);
    expect([stage.childCount, state.called('showLoading')]).toEqual([shades + 1, [{ title: '清理中，预估：3秒' }]]);
    await settled();
    expect([stage.childCount, state.called('hideLoading').length]).toEqual([shades, 1]);
    expect(state.called('showModal')[0].content).toBe('清理缓存完毕，请点击重进游戏。');
  });
});

it('names change only in builds that say so', () => {
  initUiAndCfgTable('com.A=a1\nno pair\n');
  expect(getWxStr('com.A')).toBe('com.A');
  vi.stubGlobal('iswxLoginMark', true);
  initUiAndCfgTable('com.A=a1\nno pair\n');
  // The table works in both directions, and toString comes back as it is: a name that objects
  // inherit must not count as an entry.
  expect([getWxStr('com.A'), getValue('a1'), getWxStr('toString')]).toEqual(['a1', 'com.A', 'toString']);
  vi.unstubAllGlobals();
  initUiAndCfgTable('');
});

it('a secret in a message stays hidden', () => {
  const bridge = enter('Alipay');
  bridge.showModal('load failed: ?token=abc&v=1');
  // Only the value of token is masked; v=1 stays readable.
  expect(state.called('alert')[0].content).toBe('load failed: ?token=***&v=1');
});
