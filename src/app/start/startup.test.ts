/*
 * Plays the start through the real App code, from the step queue and the login requests to the
 * loaded game and the stage size, with the network, the alerts and the login panel replaced.
 * Before each test App gets its initial fields back and `service` an empty answer. A test sets
 * `service`, starts a step and awaits `settled`; only then do `asked`, `alerts` and `scripts` hold
 * the outcome. Params and GameLogin are shared by all tests and only partly reset, so a test that
 * changes them for itself has to put them back.
 */
import { Browser, Handler, LocalStorage, loader, stage, timer, toFunction, transport } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { App, ConchSDK, GameLogin, Params, page, QueueLoader, ServerVO, ZkSelectServerPanel } from '../index';

const alerts: string[] = [];
const states: string[] = [];
/** What the login web service was asked, and how it answers. */
let asked: string;
let service: () => string;
let scripts: string[];

const server = (fields: Partial<ServerVO> = {}) =>
  Object.assign(new ServerVO(), { serverId: 7, name: '一区', ...fields });
/**
 * Each round lets waiting promises run and then updates the engine's timer, since a chain of steps
 * can wait on either. Eight rounds are a fixed limit, not a check that everything is done; a
 * longer chain needs further calls.
 */
const settled = async () => {
  for (let i = 0; i < 8; i++) {
    await new Promise((done) => setTimeout(done));
    timer.update();
  }
};

/**
 * Copied before a test replaces anything, so that `afterEach` can put the real functions back.
 */
const real = { ...transport };
const freshApp = { ...App };

beforeEach(() => {
  alerts.length = states.length = 0;
  scripts = [];
  service = () => '{}';
  LocalStorage.store = null;
  // `freshApp` is a shallow copy: without new arrays here, entries pushed in one test would still
  // be there in the next.
  Object.assign(App, freshApp, { recordList: [], cdnList: [''], loadIndex: 0, scripts: null });
  Params.gamePlat = 'Morvik';
  Params.SERVER = 1;
  transport.request = async (address) => {
    // Click reports get an empty answer and leave `asked` alone, so it keeps the address of the
    // last login request even when a report follows.
    if (address.startsWith('/click?')) return '';
    asked = address;
    return service();
  };
  transport.script = async (address) => void scripts.push(address);
  // Closes the message at once, so what waits for the player's tap, such as the restart, happens
  // within the test.
  App.alert2 = (text, closed) => {
    alerts.push(text);
    toFunction(closed)();
  };
  App.refresh = vi.fn();
  const silent = {
    setLoading() {},
    updateVerCodeInfo() {},
    updateLogo() {},
    updateServerName() {},
    refreshImgAndLab() {},
  };
  // Only `setState` leaves a trace; the other methods exist so that calls to the panel do not
  // throw.
  GameLogin.ins.m_loginPanel = { ...silent, setState: (state: string) => states.push(state) } as any;
  quiet('log', 'info', 'error');
});

afterEach(() => {
  Object.assign(transport, real);
  for (const key of ['select_server', 'selectNewServer', 'selectNewServerId', 'isnewuser', 'testrefer'])
    LocalStorage.removeItem(key);
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('a queue', () => {
  it('runs its steps in order and ignores what reports twice or too late', () => {
    const log: string[] = [];
    const dones: (() => void)[] = [];
    const queue = new QueueLoader();
    // The steps keep their `done` instead of calling it, so the test decides when and how often
    // each one reports.
    for (const name of ['a', 'b']) queue.add((done) => void (log.push(name), dones.push(done)));
    queue.setFinishHandle(() => log.push('end'));
    queue.begin();
    dones[0]();
    // If this second report counted, the queue would take step b for finished and log "end" before
    // b has reported.
    dones[0]();
    expect(log).toEqual(['a', 'b']);
    dones[1]();
    dones[1]();
    expect(log).toEqual(['a', 'b', 'end']);
    expect(QueueLoader.s_loadings).toEqual([]);
  });

  it('takes the records of screens', () => {
    const end = vi.fn();
    const queue = new QueueLoader();
    // Steps and the finish handler may be engine Handlers as well as the plain functions used
    // above.
    queue.add(Handler.create(null, (done: () => void) => done()));
    queue.setFinishHandle(Handler.create(null, end));
    queue.begin();
    expect(end).toHaveBeenCalledTimes(1);
  });
});

describe('Enter', () => {
  const enter = vi.fn();
  const intro = vi.fn();

  beforeEach(() => {
    // The two mocks live as long as this describe block, so their calls are cleared before each
    // test; `mockClear` returns the mock itself.
    App.startEnterGame = enter.mockClear();
    vi.spyOn(GameLogin.ins, 'showComic').mockImplementation(intro.mockClear());
    // The default is a returning player on a known server; the rows below change only what matters
    // to them.
    App.importServerData = App.selectedServer = server({ isNewAccount: 0 });
  });

  it('starts the game once however often it is pressed', () => {
    App.tryEnterGame(true);
    // The first call has set `App.isEntering`, which makes this one return before it reaches
    // `startEnterGame`.
    App.tryEnterGame(true);
    expect(enter).toHaveBeenCalledTimes(1);
  });

  it('starts the game once when a stored server switch would do so as well', () => {
    LocalStorage.setJSON('select_server', { serverId: 7 });
    App.tryEnterGame(true);
    expect(enter).toHaveBeenCalledTimes(1);
  });

  // Each row names the case, the fields laid over App, whether Enter was pressed, and what starts.
  // `CanEnter: false` holds back the returning player but not the one who picked a new server,
  // because `tryEnterGame` asks for `CanEnter` only when the player is not new.
  it.each([
    ['a returning player has to press it', {}, false, 'nothing'],
    ['a returning player presses it', {}, true, 'game'],
    ['a notice is open', { CanEnter: false }, true, 'nothing'],
    ['the server is closed', { server_state: 3 }, true, 'nothing'],
    ['the server is closed, the account may enter', { server_state: 3, isBaimingdan: true }, true, 'game'],
    ['a new player does not have to press it', { importServerData: server({ isNewAccount: 'true' }) }, false, 'intro'],
    ['a new server was picked', { isSelectNewSer: true, CanEnter: false }, true, 'intro'],
    ['no server is known', { importServerData: null, selectedServer: null }, true, 'nothing'],
    [
      'a server without a login',
      { selectedServer: server({ serverId: 8 }), serverData: { servers: [], loginedServerList: [7] } },
      false,
      'intro',
    ],
  ])('%s', (_name, state, byClick, expected) => {
    Object.assign(App, state);
    App.tryEnterGame(byClick);
    // Both mocks are looked at, so a run that started game and intro together gives "game,intro"
    // and fails in any row.
    const started = [...(enter.mock.calls.length ? ['game'] : []), ...(intro.mock.calls.length ? ['intro'] : [])];
    expect(started.join() || 'nothing').toBe(expected);
  });

  it('calls off a server list that still waits for its pictures', () => {
    // The loader accepts the request but never reports the pictures as loaded, which keeps the
    // list waiting.
    vi.spyOn(loader, 'load').mockReturnValue(loader);
    const list = new ZkSelectServerPanel();
    list.open();
    GameLogin.ins.m_selectServerPanel = list;
    App.tryEnterGame(true);
    expect(list.visible).toBe(false);
    // The login object outlives the test, and `beforeEach` replaces only its login panel.
    GameLogin.ins.m_selectServerPanel = null;
  });

  it('lets a new player of a closed server read why and pick another one', () => {
    App.importServerData = App.selectedServer = server({ isNewAccount: 1 });
    // A new player would otherwise go straight to the intro. With state 3 `finishLogin` picks
    // "State_enter" instead of "State_loading", and `tryEnterGame` returns at its first check.
    App.server_state = 3;
    App.finishLogin();
    expect(states).toEqual(['State_enter']);
    expect(intro).not.toHaveBeenCalled();
  });
});

describe('the guide request', () => {
  // The account contains an "&", which shows whether it is kept as it is in `App.uid`. Fields in
  // `data` override the defaults.
  const guide = (data: object) => JSON.stringify({ state: 0, data: { time: 5, sign: 's', account: 'a&b', ...data } });

  beforeEach(() => {
    // The token is awkward on purpose: a replacement string in `String.replace` would expand "$&"
    // to the matched text, and encoding the token again would turn "%2F" into "%252F".
    App.token = 'a%2Fb$2$&';
    App.appVer = '100';
    Object.assign(Params, { gid: 'g', PID: 'p' });
    vi.spyOn(GameLogin.ins, 'showNotice').mockImplementation(() => {});
  });

  it('fills the address, the token as the host prepared it', async () => {
    service = () => guide({ guideServer: { serverId: 3 } });
    App.importServer(() => {});
    await settled();
    // The token goes in unchanged, so its own "&" stands right before the one that begins "&os".
    expect(asked).toMatch(
      /\/Morvik\/client\/login\/guide\?publisher=\w+&imei=&gid=g&pid=p&clientVersion=100&serverVersion=&token=a%2Fb\$2\$&&os=ANDROID&qywxUid=&v=\d+$/,
    );
  });

  it('prefers a stored server switch, but not its flags', async () => {
    service = () => guide({ guideServer: { serverId: 3 }, ext2: '{"isNewAccount":0,"wa":true}' });
    // The service proposes server 3 and the storage holds 9. Id and name have to come from the
    // storage, `isNewAccount` and the white list flag from `ext2` of the answer.
    LocalStorage.setJSON('select_server', { serverId: 9, name: '九区', state: 1 });
    const done = vi.fn();
    App.importServer(done);
    await settled();
    expect(done).toHaveBeenCalledTimes(1);
    expect(App.importServerData).toMatchObject({ serverId: 9, name: '九区', isNewAccount: 0 });
    expect([App.uid, App.isBaimingdan, App.CanOpenSer, Params.SERVER]).toEqual(['a&b', true, true, 9]);
  });

  it('leads to an open server when the record names no state', async () => {
    service = () => guide({ guideServer: { serverId: 3 } });
    App.startEnterGame = vi.fn();
    App.importServer(() => {});
    await settled();
    App.tryEnterGame(true);
    expect(App.startEnterGame).toHaveBeenCalledTimes(1);
  });

  it.each([
    [3, true],
    [7, false],
    // As earlier versions left it.
    [null, true],
  ])('repeats the choice of a hero that was left open on server %s: %s', async (serverId, repeats) => {
    LocalStorage.setItem('selectNewServer', '1');
    // The service leads to server 3. A stored id of 3 repeats the choice, 7 belongs to another
    // server, and a missing id counts as a match.
    if (serverId) LocalStorage.setItem('selectNewServerId', String(serverId));
    service = () => guide({ guideServer: { serverId: 3 } });
    App.importServer(() => {});
    await settled();
    expect(App.isNewUser).toBe(repeats);
  });

  // The answers are, in turn, no JSON at all, an object without a state, success without data, a
  // bare null and a refusal. Each has to end in the same message, and `done` must stay uncalled,
  // or the start would go on without a server.
  it.each(['<html></html>', '{}', '{"state":0}', 'null', '{"state":5}'])(
    'ends %j with a message and a restart',
    async (answer) => {
      service = () => answer;
      const done = vi.fn();
      App.importServer(done);
      await settled();
      expect(alerts).toEqual(['连接服务器异常，请刷新重试']);
      expect(App.refresh).toHaveBeenCalled();
      expect(done).not.toHaveBeenCalled();
    },
  );
});

describe('a change of servers in the game', () => {
  it.each([
    ['{"state":0,"data":{"time":6,"sign":"t"}}', 1, []],
    ['{"state":5}', 0, ['连接服务器异常，请刷新重试']],
  ])('asks for a new sign: %s', async (answer, steps, told) => {
    Object.assign(App, { token: 'a%2Fb$2$&', WEB_SIGN: 'old' });
    service = () => answer;
    const done = vi.fn();
    App.renewLogin(done);
    await settled();
    // Unlike in the guide request, the "&" of the token is encoded here, while "%2F" and the "$"
    // signs stay as they are.
    expect(asked).toContain('&token=a%2Fb$2$%26&os=');
    // `steps` is also the switch for the sign: a renewed login stores "t", a refused one keeps
    // "old".
    expect([done.mock.calls.length, alerts, App.WEB_SIGN]).toEqual([steps, told, steps ? 't' : 'old']);
    // Even the refused renewal only shows its message; a restart would throw the player out of the
    // running game.
    expect(App.refresh).not.toHaveBeenCalled();
  });
});

describe('the login check', () => {
  // `ext1` is JSON text inside the JSON answer, hence the second `stringify`. `fields` comes last
  // and can replace any default.
  const check = (ext1: unknown, fields = {}) =>
    JSON.stringify({ state: 0, data: { time: 8, sign: 'c1', account: 'a', ext1: JSON.stringify(ext1), ...fields } });

  beforeEach(() => {
    App.selectedServer = server();
    App.uid = 'a&b';
    App.useHttps = true;
    vi.spyOn(ConchSDK, 'checkIpv').mockImplementation(() => {});
    // A stored switch is there from the beginning, so the failure cases can prove that it gets
    // removed.
    LocalStorage.setJSON('select_server', { serverId: 7 });
  });

  // The first row covers the clean-up of the list: the empty entry between ";;" is dropped, "http"
  // in either case becomes "https", several slashes at the end shrink to one, and a missing one is
  // added. Without any CDN the list still holds one empty entry.
  it.each([
    ['http://a.x/r;;HTTP://b.x//;/c/', ['https://a.x/r/', 'https://b.x/', '/c/']],
    ['', ['']],
    [undefined, ['']],
  ])('takes the CDNs %j', async (cdn, list) => {
    service = () => check({ cdn, verJs: 'v2.js' });
    const done = vi.fn();
    App.LoginCheck(done);
    await settled();
    expect(asked).toContain('&account=a%26b&cdn=true&serverId=7&serverVersion=&qywxUid=');
    expect(App.cdnList).toEqual(list);
    // The version file named by the answer becomes the first file to load.
    expect(App.loadList[0].src).toBe('v2.js');
    expect(done).toHaveBeenCalledTimes(1);
  });

  // Only state 4 is told as maintenance. Another state, details that cannot be parsed and an
  // answer that is no JSON share the general message.
  it.each([
    ['maintenance', '{"state":4}', '当前服务器维护中'],
    ['a refusal', '{"state":2,"data":{"ext2":""}}', '连接服务器异常，请刷新重试'],
    ['broken details', '{"state":0,"data":{"ext1":"{"}}', '连接服务器异常，请刷新重试'],
    ['nonsense', 'oops', '连接服务器异常，请刷新重试'],
  ])('tells of %s and lets the next run choose another server', async (_name, answer, text) => {
    service = () => answer;
    const done = vi.fn();
    App.LoginCheck(done);
    await settled();
    expect(alerts).toEqual([text]);
    expect(App.refresh).toHaveBeenCalledTimes(1);
    // If the stored switch stayed, the restart would lead back to the same server and fail again.
    expect(LocalStorage.getItem('select_server')).toBeNull();
    expect(done).not.toHaveBeenCalled();
  });

  it('lets accounts of the white list in during maintenance', async () => {
    // `check` writes state 0 into every answer, so the finished text is changed to state 4, the
    // maintenance state.
    service = () => check({}, { ext2: '{"wa":true}' }).replace('"state":0', '"state":4');
    const done = vi.fn();
    App.LoginCheck(done);
    await settled();
    expect(done).toHaveBeenCalledTimes(1);
  });
});

describe('the road into the game', () => {
  it('loads version file, inflater and game, and hands the login over', async () => {
    const init = vi.fn();
    App.selectedServer = server();
    App.WEB_SIGN1 = null;
    // Both an ip and a domain are given, and `Params.IP` ends up with the domain. Of the two CDNs,
    // the first serves all three scripts.
    const details = { ip: '1.1.1.1', domain: 'game.x', port: 8101, serverId: 7, clickStream: 0, cdn: '/c1/;/c2/' };
    service = () => JSON.stringify({ state: 0, data: { time: 8, sign: 'c1', ext1: JSON.stringify(details) } });
    // Each fake script leaves behind what the real one would: the version file names the game
    // script, the inflater defines `Zlib`, and the game script defines `com.Game`.
    transport.script = async (address) => {
      scripts.push(address);
      if (address.endsWith('version.js')) Object.assign(page, { h5jsUrl: 'game_1.js', filesXML: 'f' });
      if (address.endsWith('inflate.js')) vi.stubGlobal('Zlib', {});
      if (address.endsWith('game_1.js'))
        vi.stubGlobal('com', {
          Game: class {
            /**
             * The right-hand side is the mock from outside the class; a field does not hide a
             * variable of the same name.
             */
            init = init;
          },
        });
    };
    App.startEnterGame();
    // The login request and three scripts run one after the other, which can take more rounds than
    // one `settled` offers.
    for (let i = 0; i < 4; i++) await settled();
    expect(scripts).toEqual(['/c1/version.js', '/c1/inflate.js', '/c1/game_1.js']);
    expect(init).toHaveBeenCalledTimes(1);
    expect({ ...Params }).toMatchObject({ IP: 'game.x', PORT: 8101, SERVER: 7, SIGN: 'c1', TIME: 8, clickStream: 0 });
    expect(App.recordList).toEqual(['10006', '10007', '10008', '10009', '10021', '10022', '10023', '10024']);
    // Params is not reset between tests, so the value is put back by hand.
    Params.clickStream = 1;
  });

  it('stops on a host that nobody knows', () => {
    Browser.onMiniGame = false;
    // Without a host `loginSteps` throws while the queue is being filled, so no step has begun.
    expect(() => App.startLogin()).toThrow('未知平台');
  });
});

// The stage is at least 576 by 1024, and the side with room to spare grows. A screen of 390 by 844
// keeps the width 576 and gets the height 844 * 576 / 390, about 1247; 1920 by 1080 keeps the
// height 1024 and gets the width 1920 * 1024 / 1080, about 1820.
it.each([
  [390, 844, 576, 1247],
  [576, 1024, 576, 1024],
  [1920, 1080, 1820, 1024],
])('a screen of %i by %i gets a stage of %i by %i', (clientWidth, clientHeight, width, height) => {
  Object.assign(Browser, { clientWidth, clientHeight });
  stage.setScreen(clientWidth, clientHeight);
  // `init` goes on to the login after it has sized the stage; the mock stops it there.
  App.startLogin = vi.fn();
  for (const name of ['initLoginRoot', 'deviceInfo2Set'] as const) {
    vi.spyOn(GameLogin.ins, name).mockImplementation(() => {});
  }
  GameLogin.ins.init();
  expect([stage.width, stage.height, stage.scaleMode]).toEqual([width, height, 'fixed-height']);
  expect(App.startLogin).toHaveBeenCalledTimes(1);
});
