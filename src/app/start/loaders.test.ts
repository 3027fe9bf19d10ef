import { Browser, faults, Handler, RefusedRequest, timer, transport } from 'engine';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { App, Params, page, ServerVO } from '../index';

const real = { ...transport };
const freshApp = { ...App };
let asked: string[];
let alerts: string[];
/** Everything that leaves the launcher as text. */
let told: string[];

beforeEach(() => {
  vi.useFakeTimers();
  asked = [];
  alerts = [];
  told = [];
  Object.assign(App, freshApp, { cdnList: ['/c1/', '/c2/'], useHttps: false });
  Object.assign(Params, { gamePlat: 'Morvik', _language: null });
  App.refresh = vi.fn();
  vi.stubGlobal('alert', (text: string) => alerts.push(text));
  for (const name of ['log', 'info', 'error', 'warn'] as const) {
    vi.spyOn(console, name).mockImplementation((...parts) => void told.push(parts.join(' ')));
  }
});

afterEach(() => {
  Object.assign(transport, real);
  Browser.isIOS = false;
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

async function pass(ms: number) {
  await vi.advanceTimersByTimeAsync(ms);
  timer.update();
}

it('takes a script from the CDN that has it, also while another load fails over', async () => {
  transport.script = async (address) => {
    asked.push(address);
    if (address.startsWith('/c1/')) throw new Error('dead');
  };
  const done = vi.fn();
  App.loadScript('a.js', done);
  App.loadScript('b.js', done);
  for (let i = 0; i < 4; i++) await pass(20);
  expect(asked.sort()).toEqual(['/c1/a.js', '/c1/b.js', '/c2/a.js', '/c2/b.js']);
  expect(done).toHaveBeenCalledTimes(2);
  // The one that answers is asked first from now on.
  expect(App.cdnList[0]).toBe('/c2/');
});

it('tries each CDN four times before it gives up with a message', async () => {
  transport.request = async (_address, { data }) => void told.push(String(data));
  transport.script = async (address) => {
    asked.push(address);
    throw new Error('dead');
  };
  App.loadScript('version.js', null);
  await pass(20);
  expect(asked).toEqual(Array(4).fill(['/c1/version.js', '/c2/version.js']).flat());
  expect(alerts).toEqual(['加载文件失败，请刷新重试']);
  expect(told).toContain('error=加载脚本错误:version.js');
  expect(App.refresh).toHaveBeenCalledTimes(1);
});

it('has the browser check the game against the hash of the version file', async () => {
  const hashes: unknown[] = [];
  transport.script = async (_address, hash) => void hashes.push(hash);
  Object.assign(page, { h5jsUrl: 'game.js', h5jsHash: 'sha384-x' });
  App.loadScript('game.js', null);
  App.loadScript('other.js', null);
  expect(hashes).toEqual(['sha384-x', undefined]);
});

const refused = new RefusedRequest(503, 'busy');

it.each([
  ['a refusal', refused, false, [0, 0, 1000, 3000], '后再次打开游戏'],
  ['a dead network', new Error('offline'), false, [0, 0, 1000, 3000], '后再次打开游戏2'],
  ['a refusal on iOS', refused, true, [0, 0, 0, 0], '后再次打开游戏'],
])('asks four times after %s', async (_name, error, isIOS, times, text) => {
  Browser.isIOS = isIOS;
  const start = Date.now();
  const tries: number[] = [];
  transport.request = async (address) => {
    if (!address.includes('tavrin_client')) tries.push(Date.now() - start);
    throw error;
  };
  App.load('/login?token=abc&sign=def', () => {});
  await pass(10_000);
  expect(tries).toEqual(times);
  expect(alerts).toHaveLength(1);
  expect(alerts[0].endsWith(text)).toBe(true);
  expect(App.refresh).toHaveBeenCalledTimes(1);
});

it.each([
  ['refuses', refused],
  ['has nothing to say', '{"state":1}'],
])('goes on without lists that nobody waits for when the service %s', async (_case, answer) => {
  transport.request = async () => {
    if (answer instanceof Error) throw answer;
    return answer;
  };
  App.ReqServerList(-1);
  App.ReqRoleInfo(
    () => {},
    () => false,
  );
  await pass(10_000);
  expect(alerts).toEqual([]);
  App.ReqServerList(-1, () => {});
  await pass(10_000);
  expect(alerts).toHaveLength(1);
});

it('does not wait for a service that keeps silent', async () => {
  transport.request = (_address, { signal }) =>
    new Promise((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)));
  App.load('/login', () => {});
  await pass(130_000);
  expect(alerts).toHaveLength(1);
});

it.each([
  ['/x/notice_article/v1/1-2.json', new Error('offline'), [null]],
  ['/x/notice_article/v1/1-2.json', refused, [null]],
  ['/click?time=1', refused, [null]],
  ['/gameNotice?platCode=1', '', ['']],
  ['/text', 'hello', ['hello']],
])('answers %s with %j', async (address, answer, expected) => {
  transport.request = async () => {
    if (answer instanceof Error) throw answer;
    return answer;
  };
  const handler = vi.fn<(answer: string | null) => void>();
  App.load(address, handler);
  await pass(10);
  expect(handler.mock.lastCall).toEqual(expected);
  expect(alerts).toEqual([]);
});

it('lets no token or sign out, whatever goes wrong', async () => {
  const ext1 = JSON.stringify({ sign: 'SECRET1', ip: '1.1.1.1' });
  const answers = [
    JSON.stringify({ state: 0, data: { sign: 'SECRET2', time: 1, account: 'a', guideServer: { serverId: 1 } } }),
    JSON.stringify({ state: 0, data: { sign: 'SECRET3', time: 1, ext1 } }),
    '{"token":"SECRET4" oops',
  ];
  transport.request = async (address, { data }) => {
    if (data) told.push(String(data));
    if (!/\/login\/|\/main\//.test(address)) return '';
    expect(address).toContain('SECRET0');
    return answers.shift() ?? Promise.reject(new Error(`cannot reach ${address}`));
  };
  page.loginDataFromHX = [];
  App.token = 'SECRET0';
  App.importServer(() => {});
  await pass(600);
  App.selectedServer = new ServerVO();
  App.WEB_SIGN = 'SECRET0';
  App.LoginCheck(() => {});
  await pass(10);
  App.ReqServerList(-1);
  await pass(10);
  App.ReqRoleInfo();
  await pass(10_000);
  App.doCmd('log');
  const all = [...told, ...alerts, ...page.loginDataFromHX].join('\n');
  expect(page.loginDataFromHX).toHaveLength(2);
  expect(all).toContain('"sign":"***"');
  expect(all).toContain('\\"sign\\":\\"***\\"');
  expect(all).toContain('token=***');
  expect(all).toContain('网络异常');
  expect(all).not.toContain('SECRET');
});

it('calls back the records that screens hand over', async () => {
  transport.request = async () => 'x';
  transport.script = async () => {};
  const heard: unknown[][] = [];
  const record = (name: string) => Handler.create(null, (...answer) => void heard.push([name, ...answer]));
  App.load('/text', record('text'));
  App.loadScript('a.js', record('script'));
  App.alert2('hello', record('closed'));
  for (let i = 0; i < 4; i++) await pass(20);
  expect(heard).toEqual([['closed'], ['text', 'x'], ['script']]);
});

it('reports an error of its own handler and asks no second time', async () => {
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  transport.request = async (address) => {
    asked.push(address);
    return 'x';
  };
  App.load('/text', () => {
    throw new Error('mine');
  });
  await pass(10_000);
  expect(report).toHaveBeenCalledTimes(1);
  expect(asked).toHaveLength(1);
});
