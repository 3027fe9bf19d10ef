/*
 * Runs a fresh `LoaderManager` for each test against a faked host: `answer` serves fetches from
 * `files` and notes them in `asked`, while `held` keeps chosen ones open. The clock is the
 * variable `now`, so delays pass only when a test moves it, usually through `later`. The loader's
 * stores and `servers` are shared by all instances, hence they are emptied before each test, and
 * the replaced host functions are put back afterwards. Most tests start loads, let promises settle
 * and then compare the fetches and what the handlers received.
 */
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { faults } from '../core/fault';
import { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import { Browser } from '../host/Browser';
import { type Picture, transport } from '../host/transport';
import { BitmapFont } from './BitmapFont';
import { Loader } from './Loader';
import { LoaderManager, loader as mainLoader } from './LoaderManager';
import { Texture } from './Texture';
import { servers, URL } from './URL';

/** Address → content; a picture is its [width, height]. What is missing here cannot be fetched. */
let files: Record<string, unknown>;
/**
 * Addresses in the order of their requests, noted before the outcome is known, so failed and held
 * ones count too.
 */
let asked: string[];
/** Addresses that answer only when the test says so. */
let held: Record<string, () => void>;
let loader: LoaderManager;
let now: number;
/**
 * Taken before a test replaces anything. The transport is copied because the tests assign to that
 * very object.
 */
const real = { ...transport, now: Browser.now, report: faults.report };
const pictureOf = ([width, height]: number[]) => ({ width, height }) as Picture;

/**
 * The file is looked up only after the wait, so a held address without an entry in `files` still
 * fails once it is let go.
 */
async function answer(address: string): Promise<unknown> {
  asked.push(address);
  // The key alone makes an address wait. Its placeholder is replaced by the promise's resolver
  // when the request arrives; a call before that would let nothing go.
  if (address in held) await new Promise<void>((go) => (held[address] = go));
  if (!(address in files)) throw new Error('404');
  return files[address];
}

beforeEach(() => {
  files = {};
  held = {};
  asked = [];
  now = 1000;
  transport.request = answer;
  // Pictures pass through `answer` as well, so they appear in `asked` and can be held or missing
  // like other files.
  transport.picture = async (address) => pictureOf((await answer(address)) as number[]);
  Browser.now = () => now;
  loader = new LoaderManager();
  // A missing file is not tried again at the same address unless the test raises this.
  loader.retryNum = 0;
  // Emptied in place, not replaced, so that whoever keeps a reference to one of these maps sees it
  // empty too.
  for (const map of [Loader.loadedMap, Loader.atlasMap, LoaderManager._resMap, servers.cdnIndex]) {
    for (const key of Object.keys(map)) delete map[key];
  }
  // The console must be mocked before a load starts: `warnings` and the checks on `console.error`
  // read the recorded calls.
  quiet('warn');
  quiet();
  timer.update();
});

afterEach(() => {
  Object.assign(transport, real);
  Browser.now = real.now;
  faults.report = real.report;
  Object.assign(servers, { cdnList: null, onlyListed: false });
  Loader.fileTable = null;
  Loader.s_dontClear = false;
  URL.basePath = '';
  vi.restoreAllMocks();
});

/**
 * Waits in real time, which lets ready promise chains run out while the fake clock stands still; a
 * delayed retry therefore does not become due here.
 */
const settled = () => new Promise((done) => setTimeout(done, 5));
/**
 * The clock moves first, so the update finds due whatever waited that long; the fetches it starts
 * are then answered while settling.
 */
const later = async (ms: number) => {
  now += ms;
  timer.update();
  await settled();
};
const handler = (method: (...data: any[]) => void) => Handler.create(null, method);
/**
 * Joins the arguments of a call, so the checks do not depend on how a message was split among
 * them.
 */
const warnings = () => vi.mocked(console.warn).mock.calls.map((texts) => texts.join(''));

test('queues are served by priority, a repeated request only moves back, and the number of loads at once is limited', async () => {
  loader.maxLoader = 1;
  // Keeps the only slot busy until the other requests have queued up. `files` is empty, so every
  // load fails, and the queue must move on after a failure too.
  held = { first: () => {} };
  const request = (url: string, priority: number) => loader.load(url, null, null, 'text', priority);
  request('first', 1);
  request('map', 2);
  request('last', 6);
  request('waits', 1);
  request('panel', 0);
  // Moves from 1 to 3 and so lands behind `map`, which was asked for at 2.
  request('waits', 3);
  request('map', 0);
  request('refused', 7);
  await settled();
  expect(asked).toEqual(['first']);
  held.first();
  await settled();
  expect(asked).toEqual(['first', 'panel', 'map', 'waits', 'last']);
  expect(console.error).toHaveBeenCalledExactlyOnceWith('优先级不能大于6', 'refused');
});

test('one fetch serves all requests of a url, and an error in one requester leaves the others alone', async () => {
  files = { 'a.txt': 'text', 'b.txt': 'next' };
  const got: unknown[] = [];
  const errors: unknown[] = [];
  faults.report = (error) => errors.push(error);
  // With a single slot, `b.txt` is fetched only once `a.txt` is finished; an error that broke the
  // loader's own run would leave it waiting.
  loader.maxLoader = 1;
  const broken = handler(() => {
    throw new Error('broken screen');
  });
  loader.load('a.txt', broken);
  loader.load(
    'a.txt',
    handler((text) => got.push(text)),
  );
  loader.load(
    'b.txt',
    handler((text) => got.push(text)),
  );
  await settled();
  expect(got).toEqual(['text', 'next']);
  expect(errors).toHaveLength(1);
  expect(asked).toEqual(['a.txt', 'b.txt']);

  loader.load(
    'a.txt',
    handler((text) => got.push(text)),
  );
  expect(got.at(-1), 'a stored file is answered inside the call').toBe('text');
});

test('a file that fails is fetched again, then from each further CDN, and reported once', async () => {
  servers.cdnList = ['one/', 'two/', 'three/'];
  loader.retryNum = 2;
  loader.retryDelay = 1000;
  const events: unknown[] = [];
  loader.on('LOADWARN', null, (url) => events.push(`again ${url}`));
  loader.on('error', null, (url) => events.push(`lost ${url}`));
  const done = vi.fn();
  loader.load('a.txt', handler(done));
  await settled();
  // One millisecond short of the delay, so there must still be a single fetch.
  await later(999);
  expect(asked).toEqual(['one/a.txt']);
  await later(1);
  // Three fetches are still to come; the spare seconds show that nothing follows the last CDN.
  for (let i = 0; i < 5; i++) await later(1000);
  expect(asked).toEqual(['one/a.txt', 'one/a.txt', 'one/a.txt', 'two/a.txt', 'three/a.txt']);
  // The two repeats at the first CDN are announced, the changes to another CDN are not.
  expect(events).toEqual(['again a.txt', 'again a.txt', 'lost a.txt']);
  expect(warnings().filter((text) => text === '[error]Failed to load:a.txt')).toHaveLength(1);
  // One call without arguments is how a requester learns of the failure.
  expect(done.mock.calls).toEqual([[]]);

  asked = [];
  files = { 'two/a.txt': 'found' };
  loader.load('a.txt', handler(done));
  for (let i = 0; i < 3; i++) await later(1000);
  expect(asked, 'retries are used up for good').toEqual(['one/a.txt', 'two/a.txt']);
  expect(done).toHaveBeenLastCalledWith('found');
  expect(loader.getRes('a.txt')).toBe('found');
  // The index of the CDN that helped out is dropped after the load, so the next one begins at the
  // first CDN again.
  expect(servers.cdnIndex).toEqual({});
});

test('a list tells its weighted progress and ends although elements fail or are refused', async () => {
  files = { 'a.txt': 'a', 'b.txt': 'b' };
  Loader.fileTable = {
    isSupportAtlasMix: false,
    checkInFileList: (url) => url !== 'unlisted.txt',
    getTextureUrl: (url) => url,
    getAtlasTextureUrl: (url) => url,
    checkHasNewPath: () => false,
  };
  // Makes the answer of `checkInFileList` count, which the second list needs for its refused
  // element.
  servers.onlyListed = true;
  const ended = vi.fn();
  const shares: number[] = [];
  loader.load(
    [{ url: 'a.txt', size: 3 }, 'b.txt'],
    handler(ended),
    handler((share) => shares.push(share)),
  );
  await settled();
  // The plain string weighs 1 beside the given size of 3: 3 / 4 = 0.75 after the first file, then
  // 4 / 4 = 1.
  expect(shares).toEqual([0.75, 1]);
  expect(ended).toHaveBeenLastCalledWith(true);
  // One stored, one refused, one empty and one missing element: the list must still end, once, and
  // with false.
  loader.load(['a.txt', 'unlisted.txt', '', 'missing.txt'], handler(ended));
  await settled();
  expect(ended).toHaveBeenCalledTimes(2);
  expect(ended).toHaveBeenLastCalledWith(false);
  // Nothing is awaited, so an empty list has to end inside the call.
  loader.load([], handler(ended));
  expect(ended).toHaveBeenLastCalledWith(true);
});

test('a cancelled url is dropped while it waits, also for its retry; a running load goes on', async () => {
  files = { runs: 1, waits: 2 };
  held = { runs: () => {} };
  loader.maxLoader = 1;
  loader.retryNum = 1;
  loader.retryDelay = 100;
  const got: string[] = [];
  for (const url of ['runs', 'waits', 'fails']) {
    loader.load(
      url,
      handler(() => got.push(url)),
      null,
      'text',
    );
  }
  // `runs` already has the only slot and is delivered all the same; `waits` is still queued and is
  // never fetched.
  loader.cancelLoadByUrls(['runs', 'waits']);
  await settled();
  held.runs();
  await settled();
  // By now `fails` has had its first fetch and waits 100 ms for the second, which must not come.
  loader.cancelLoadByUrl('fails');
  await later(100);
  expect(got).toEqual(['runs']);
  expect(asked).toEqual(['runs', 'fails']);
  expect(LoaderManager._resMap).toEqual({});
});

test('an atlas stores its frames under its prefix, from several pages of the CDN that served it', async () => {
  // Nothing exists under `one/`, so the description comes from `two/`, and its pages must be asked
  // for there directly.
  servers.cdnList = ['one/', 'two/'];
  files = {
    'two/res/comm.json': {
      frames: {
        'a.png': {
          frame: { x: 2, y: 3, w: 10, h: 20, idx: 1 },
          spriteSourceSize: { x: 5, y: 6 },
          sourceSize: { w: 30, h: 40 },
        },
        'b.png': { frame: { x: 0, y: 0, w: 8, h: 8 } },
        'c.png': { frame: { x: 8, y: 0, w: 8, h: 8 } },
      },
      meta: { image: 'comm.png,comm2.png', prefix: 'comm/' },
    },
    'two/res/comm.png': [64, 64],
    'two/res/comm2.png': [4096, 128],
  };
  Loader.fileTable = {
    isSupportAtlasMix: false,
    checkInFileList: () => true,
    getTextureUrl: (url) => url,
    getAtlasTextureUrl: (url) => url,
    // Stands for a frame that has a picture of its own elsewhere, so the atlas must not store it.
    checkHasNewPath: (key) => key === 'comm/c.png',
  };
  loader.load('res/comm.json', null, null, 'atlas');
  await settled();
  expect(asked).toEqual(['one/res/comm.json', 'two/res/comm.json', 'two/res/comm.png', 'two/res/comm2.png']);
  expect([...Loader.getAtlas('res/comm.json')!]).toEqual(['comm/a.png', 'comm/b.png']);
  const { url, x, y, width, height, offsetX, offsetY, sourceWidth, sourceHeight, bitmap } = loader.getRes('comm/a.png');
  expect({ url, x, y, width, height, offsetX, offsetY, sourceWidth, sourceHeight }).toEqual({
    url: 'comm/a.png',
    x: 2,
    y: 3,
    width: 10,
    height: 20,
    offsetX: 5,
    offsetY: 6,
    sourceWidth: 30,
    sourceHeight: 40,
  });
  // The frame's `idx` of 1 selects the second page, the one that is 4096 wide. That page alone
  // exceeds the 2048 named in the message checked next.
  expect(bitmap.width).toBe(4096);
  expect(vi.mocked(console.error).mock.calls).toEqual([
    ['公共图集大小超过2048，请优化:_this.url: ', 'res/comm.json', 4096, 128],
  ]);
});

test('without a description of pages and prefix both come from the name; a broken description fails', async () => {
  files = {
    'art/fx.json': { frames: { '90_0.png': { frame: { x: 0, y: 0, w: 8, h: 8 } } } },
    'art/fx.png': [8, 8],
    'art/bad.json': { frames: { 'a.png': { frame: { x: 0, y: 0, w: 8, h: 8 } }, 'b.png': {} } },
    'art/bad.png': [8, 8],
  };
  const ended = vi.fn();
  loader.load('art/fx.json', null, null, 'atlas');
  loader.load('art/bad.json', handler(ended), null, 'atlas');
  await settled();
  // With no `meta`, "art/fx.json" leads to the page "art/fx.png" and the prefix "art/fx/".
  expect(Loader.getAtlas('art/fx.json')!.dir).toBe('art/fx/');
  expect(loader.getRes('art/fx/90_0.png').isWhole).toBe(true);
  expect(ended.mock.calls).toEqual([[]]);
  // `b.png` has no `frame` and throws after the texture of `a.png` was made. Frames are stored
  // only once all are made, so not even the good one may be found.
  expect([Loader.getAtlas('art/bad.json'), loader.getRes('art/bad/a.png')]).toEqual([undefined, undefined]);
  expect(warnings()).toEqual(['[error]Failed to load:art/bad.json']);
});

test('an atlas that should carry its description but does not is fetched again in the plain form', async () => {
  Loader.fileTable = {
    isSupportAtlasMix: true,
    checkInFileList: () => true,
    getTextureUrl: (url) => url.replace('res/', 'res/vn/'),
    getAtlasTextureUrl: (url) => url.replace('.json', '_mix.png'),
    checkHasNewPath: () => false,
  };
  const description = { frames: { 'a.png': { frame: { x: 0, y: 0, w: 8, h: 8 } } } };
  // The mixed address holds a bare picture without a description, which forces the way back to the
  // plain files.
  files = { 'res/a_mix.png': [8, 8], 'res/a.json': description, 'res/vn/a.png': [8, 8] };
  loader.retryNum = 1;
  loader.load('res/a.json', null, null, 'atlas');
  await settled();
  expect(asked).toEqual(['res/a_mix.png', 'res/a.json', 'res/vn/a.png']);
  expect(loader.getRes('res/a/a.png')).toBeInstanceOf(Texture);

  // Set again so that this half starts with support switched on, whatever the first half did to
  // it.
  Loader.fileTable.isSupportAtlasMix = true;
  // The description arrives as JSON text. No plain files exist for `res/b`, so the frame can only
  // come from here.
  transport.mixedPicture = async () => ({ picture: pictureOf([8, 8]), description: JSON.stringify(description) });
  loader.load('res/b.json', null, null, 'atlas');
  await settled();
  expect(loader.getRes('res/b/a.png')).toBeInstanceOf(Texture);
});

test('font files are announced under their family name, bitmap fonts are registered', async () => {
  // Imitates the little of an XML document that the font needs: elements by tag name, and their
  // attributes.
  const tag = (attributes: Record<string, unknown>) => ({ getAttribute: (name: string) => attributes[name] });
  const tags: Record<string, unknown[]> = {
    info: [tag({ size: 32 })],
    common: [tag({ lineHeight: 36 })],
    char: [tag({ id: 48, x: 1, y: 2, width: 20, height: 30, xoffset: 0, yoffset: 2, xadvance: 21 })],
  };
  files = { 'img/num.fnt': { getElementsByTagName: (name: string) => tags[name] }, 'img/num.png': [64, 64] };
  const fonts: string[] = [];
  transport.font = async (address, family) => void fonts.push(`${address} ${family}`);
  // The family is announced on the shared loader, not on the instance that the test made.
  mainLoader.once('font', null, (family) => fonts.push(family));
  loader.load(['img/num.fnt', 'img/FZCuYuan-M03S.ttf']);
  await settled();
  expect(fonts).toEqual(['img/FZCuYuan-M03S.ttf FZCuYuan-M03S', 'FZCuYuan-M03S']);
  const font = BitmapFont.get('num')!;
  // Id 48 is the character "0" with an advance of 21, so "00x" measures 2 × 21 = 42; "x" has no
  // glyph and adds nothing.
  expect([font.getTextWidth('00x'), font.maxHeight, font.lineHeight]).toEqual([42, 32, 36]);
});

test('many finished loads are spread over frames', async () => {
  files = { a: 1, b: 2, c: 3 };
  const got: string[] = [];
  const slow = handler(() => {
    got.push('a');
    // Makes this handler seem to take 101 ms, after which the loader leaves the other results to
    // the next frame.
    now += 101;
  });
  loader.load('a', slow, null, 'text');
  for (const url of ['b', 'c']) {
    loader.load(
      url,
      handler(() => got.push(url)),
      null,
      'text',
    );
  }
  await settled();
  expect(got).toEqual(['a']);
  timer.update();
  expect(got).toEqual(['a', 'b', 'c']);
});

test('a shared picture goes with its last texture, or at once by force', async () => {
  files = { 'a.png': [10, 10] };
  const load = async () => {
    loader.load('a.png');
    await settled();
    return loader.getRes('a.png') as Texture;
  };
  let texture = await load();
  const { bitmap } = texture;
  // The bitmap now counts two textures. Clearing and destroying the first may give back one
  // reference in all, or `part` would lose its picture.
  const part = Texture.create(texture, 0, 0, 5, 5);
  loader.clearRes('a.png');
  texture.destroy();
  expect(loader.getRes('a.png')).toBeUndefined();
  expect(part.bitmap).toBe(bitmap);
  part.destroy();
  expect(bitmap!.disposed).toBe(true);
  expect(texture.bitmap).toBeNull();

  texture = await load();
  const other = Texture.create(texture, 0, 0, 5, 5);
  // Force disposes the bitmap although `other` still counts on it, so that texture must report
  // null at once.
  texture.destroy(true);
  expect(other.bitmap).toBeNull();
  expect(loader.getRes('a.png')).toBeUndefined();
});

test('clearing an atlas frees its frames, except for what is never freed', async () => {
  const description = { frames: { 'a.png': { frame: { x: 0, y: 0, w: 8, h: 8 } } } };
  files = {
    'res/comm.json': description,
    'res/comm.png': [8, 8],
    'res/skins.json': description,
    'res/skins.png': [8, 8],
  };
  files['equip/equipment/1.png'] = [8, 8];
  loader.load(['res/comm.json', 'res/skins.json'], null, null, 'atlas');
  loader.load('equip/equipment/1.png');
  await settled();
  // While this is set, neither clearing by url nor a forced destroy may free anything.
  Loader.s_dontClear = true;
  loader.clearRes('res/comm.json', true);
  loader.getRes('res/comm/a.png').destroy(true);
  expect(loader.getRes('res/comm/a.png').bitmap).not.toBeNull();

  Loader.s_dontClear = false;
  loader.getRes('equip/equipment/1.png').destroy(true);
  loader.clearRess(['res/comm.json', 'res/skins.json', 'equip/equipment/1.png'], true);
  // Only `comm` and its frame are gone. The skins atlas and the equipment picture stay, although
  // both were cleared by force.
  expect(Object.keys(Loader.loadedMap).sort()).toEqual(['equip/equipment/1.png', 'res/skins.json', 'res/skins/a.png']);
  expect(loader.getRes('equip/equipment/1.png').bitmap).not.toBeNull();
  expect(Loader.getAtlas('res/comm.json')).toBeUndefined();
});

test('a part of a trimmed frame keeps its place in the untrimmed picture', () => {
  const frame = Texture.create(pictureOf([100, 100]), 50, 50, 20, 40, 5, 10, 30, 60);
  // Asks for x 0 to 30 and y 20 to 40 of the untrimmed 30 × 60 picture. The frame covers x 5 to 25
  // and y 10 to 50 there, so 20 × 20 remains, at bitmap x 50 and y 50 + 20 - 10 = 60. The 5 empty
  // columns on the left become `offsetX`, and the requested 30 × 20 becomes the source size.
  const middle = Texture.create(frame, 0, 20, 30, 20);
  const { x, y, width, height, offsetX, offsetY, sourceWidth, sourceHeight } = middle;
  expect([x, y, width, height]).toEqual([50, 60, 20, 20]);
  expect([offsetX, offsetY, sourceWidth, sourceHeight]).toEqual([5, 0, 30, 20]);
});

// The first three return early: an empty url, more than one dot, a scheme. The others reach
// `resolve`, where a leading slash stays, "~" takes the root path and "./" is resolved after the
// base path is put in front.
test.each([
  ['', 'null path'],
  ['a.b.png', 'a.b.png'],
  ['http://x/a.png', 'http://x/a.png'],
  ['/a.png', '/a.png'],
  ['~a.png', 'root/a.png'],
  ['img/a.png', 'base/img/a.png?v=7'],
  ['./a', 'base/a'],
])('%s is fetched from %s', (url, address) => {
  // No CDN list is set in this test, so the base and root paths decide.
  URL.basePath = 'base/';
  URL.rootPath = 'root/';
  URL.version['img/a.png'] = '7';
  expect(URL.formatURL(url)).toBe(address);
});
