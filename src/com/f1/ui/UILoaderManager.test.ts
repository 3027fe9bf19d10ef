/*
 * Layouts are fetched here through the shared manager, from a registered class or from JSON files,
 * together with the layouts nested in them. A test puts its files into testScene.files, asks, and
 * lets time pass; got then holds the (name, layout) answers and testScene.asked the requests.
 * Where got is checked before pass(), the answer has to come at once.
 */
import { ClassUtils, Handler, View } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { testScene } from './testScene';
import { UILoaderManager } from './UILoaderManager';

const view = (...types: [type: string, source?: string][]) => ({
  type: 'View',
  child: types.map(([type, source]) => ({ type, source })),
});
const got = vi.fn();
const ask = (name: string, depend: string[] | null = null) =>
  UILoaderManager.ins.load(name, depend, Handler.create(null, got));
const pageOf = (name: string) => `res/pages/${name}.json`;

beforeEach(() => {
  testScene.start();
  got.mockClear();
  quiet('error', 'log', 'warn');
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

it('takes a layout from its class without a request', () => {
  const uiView = view(['Image']);
  ClassUtils.register(
    'com.ui.test.CompiledUI',
    class {
      static uiView = uiView;
    },
  );
  ask('test/Compiled');
  expect([got.mock.calls, testScene.asked]).toEqual([[['test/Compiled', uiView]], []]);
});

it('loads a layout once for all who ask, with the layouts nested in it', async () => {
  // Two names are left to load: 'treasureBox/TreasureBoxAttr', since a source with a slash puts
  // its folder before the type, and 'Cell', whose repeat drops out. The box needs 'Cell' too and
  // shares that one load.
  const shop = view(['TreasureBoxAttr', 'treasureBox/TreasureBoxAttr.ui'], ['Cell'], ['Image'], ['Graphic'], ['Cell']);
  testScene.files = {
    [pageOf('shop/Shop')]: shop,
    [pageOf('treasureBox/TreasureBoxAttr')]: view(['Cell']),
    [pageOf('Cell')]: view(),
  };
  ask('shop/Shop');
  ask('shop/Shop');
  // A different dependency list is reported, yet the request joins the load underway, so 'Other'
  // is not fetched.
  ask('shop/Shop', ['Other']);
  expect(console.error).toHaveBeenCalledWith(expect.stringContaining('手动依赖变化了，暂时不支持这种情况3:shop/Shop'));
  await testScene.pass();
  expect(got.mock.calls).toEqual(Array(3).fill(['shop/Shop', shop]));
  expect(testScene.asked.sort()).toEqual(Object.keys(testScene.files).sort());
  expect(Object.keys(View.descriptions)).toEqual(expect.arrayContaining(['shop/Shop', 'Cell']));
});

it('completes a layout whose nested one is missing, and remembers a failure until it is told to forget', async () => {
  const layout = view(['Missing']);
  testScene.files[pageOf('Half')] = layout;
  ask('Half');
  await testScene.pass();
  ask('Missing');
  expect(got.mock.calls).toEqual([
    ['Half', layout],
    ['Missing', null],
  ]);
  testScene.files[pageOf('Missing')] = view();
  UILoaderManager.ins.deleteResFinish('Missing');
  ask('Missing');
  await testScene.pass();
  expect(got).toHaveBeenLastCalledWith('Missing', view());
});

it('tells whether all layouts for the start have arrived', async () => {
  const done = vi.fn();
  const start = () => UILoaderManager.ins.initGame(Handler.create(null, done));
  // An empty list counts as arrived, hence the first true. The second start fails because of
  // 'Second', which has no file; start-up loads skip nested layouts, so the 'Missing' inside
  // 'First' plays no part.
  start();
  UILoaderManager.s_preloadFiles = ['First', 'Second'];
  testScene.files[pageOf('First')] = view(['Missing']);
  start();
  await testScene.pass();
  UILoaderManager.s_preloadFiles = [];
  expect(done.mock.calls).toEqual([[true], [false]]);
});
