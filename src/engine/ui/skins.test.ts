/*
 * Checks how images, buttons, clips and picture numbers get from a skin to a drawn picture. In
 * most tests the loader's load is replaced by one that notes its requests, and a test lets them
 * arrive or fail when it likes; pictures put straight into the loader's memory need no request.
 * The tests about atlases put the real load back and replace the transport below it. Loaded
 * pictures and marks of atlases being loaded are state shared by the whole engine, so they are
 * emptied after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import { stage } from '../display/Stage';
import { transport } from '../host/transport';
import { Loader } from '../res/Loader';
import { loader } from '../res/LoaderManager';
import { Texture } from '../res/Texture';
import { Button } from './Button';
import { Clip } from './Clip';
import { Image } from './Image';
import { PictureNumber } from './PictureNumber';

/**
 * Loads asked for and not yet answered, in order. Calling arrive without a texture plays a load
 * that failed.
 */
const requests: { url: string; priority: unknown; arrive: (texture?: Texture) => void }[] = [];

function picture(width: number, height: number): Texture {
  return Texture.create({ width, height } as never, 0, 0, width, height);
}

/** Puts a picture into memory, as a finished load does. */
function store(url: string, width: number, height: number): Texture {
  const texture = picture(width, height);
  // The old entry goes first, so that a second picture under the same url replaces the first,
  // which the retry test relies on.
  delete Loader.loadedMap[url];
  Loader.cacheRes(url, texture);
  return texture;
}

beforeEach(() => {
  requests.length = 0;
  vi.spyOn(loader, 'load').mockImplementation((url, complete, _progress, _type, priority) => {
    const arrive = (texture?: Texture) => {
      // The picture is in memory before the widget is told, so a widget that looks it up there
      // finds it.
      if (texture) Loader.cacheRes(url as string, texture);
      (complete as Handler).runWith(texture);
    };
    requests.push({ url: url as string, priority, arrive });
    return loader;
  });
});

afterEach(() => {
  vi.restoreAllMocks();
  // Emptied key by key, because the loader holds on to these very objects.
  for (const map of [Loader.loadedMap, loader.uiLoadingAtlas]) for (const key of Object.keys(map)) delete map[key];
  // Runs what widgets have put off until the next tick, so that it does not fall into the next
  // test.
  timer.update();
});

// The priority follows from the folders in the path; `res/zk_unpack` counts both at the start and
// after `art/`.
test.each([
  ['res/zk_unpack/bg_jumpnote.png', 3],
  ['art/res/common/loading.png', 4],
  ['skins/skins_comp_btn_1.png', 1],
  ['art/res/zk_unpack/a.png', 3],
])('an image loads %s with priority %i', (skin, priority) => {
  new Image(skin);
  expect(requests).toMatchObject([{ url: skin, priority }]);
});

test('an image shows the picture of its present skin only, and tells when', () => {
  const image = new Image('a/1.png');
  const loaded = vi.fn();
  image.on('loaded', null, loaded);
  image.skin = 'a/2.png';
  const [first, second] = requests;
  // The first skin's picture comes after the skin has changed. It must neither show nor raise the
  // loaded event, or a slow load could replace the right picture.
  first.arrive(picture(10, 10));
  expect([image.source, loaded.mock.calls.length]).toEqual([null, 0]);
  second.arrive(picture(30, 20));
  expect([image.width, image.height, loaded.mock.calls.length]).toEqual([30, 20, 1]);
});

test('the same skin again retries an image that shows nothing; setSource1 always runs in full', () => {
  const image = new Image('a/1.png');
  // This load fails, so the image shows nothing, and setting the same skin asks once more instead
  // of being taken for no change.
  requests[0].arrive();
  image.skin = 'a/1.png';
  expect(requests).toHaveLength(2);
  const shown = store('a/1.png', 10, 10);
  image.skin = 'a/1.png';
  expect(image.source).toBe(shown);
  const newer = store('a/1.png', 20, 20);
  image.skin = 'a/1.png';
  // An image that already shows its skin ignores the same skin, even with a newer texture in
  // memory. setSource1 skips that shortcut and picks up the newer one.
  expect(image.source).toBe(shown);
  image.setSource1('a/1.png');
  expect(image.source).toBe(newer);
});

test('a picture that cannot be had leaves nothing, not the picture before it', () => {
  store('a/1.png', 30, 30);
  const widgets = [new Image('a/1.png'), new Clip('a/1.png'), new Button('a/1.png')];
  const widths = () => {
    // Widgets may put off their layout to the next tick, so the timer runs before the widths are
    // read.
    timer.update();
    return widgets.map(({ width }) => width);
  };
  expect(widths()).toEqual([30, 30, 30]);
  for (const widget of widgets) widget.skin = 'a/missing.png';
  // While the new picture is on its way the old one stays, which avoids a gap. It goes once the
  // load has failed.
  expect(widths()).toEqual([30, 30, 30]);
  for (const { arrive } of requests) arrive();
  expect(widths()).toEqual([0, 0, 0]);
});

test.each([null, 'undefined', 'null', ''])('the skin %j is none', (none) => {
  store('a/1.png', 10, 10);
  const image = new Image('a/1.png');
  image.skin = none;
  const button = new Button('a/1.png');
  button.skin = none;
  expect([image.skin, image.source, button.skin, button.width]).toEqual(['', null, '', 0]);
});

test('avatars are left alone on the internal page', () => {
  vi.stubGlobal('location', { href: 'http://10.0.0.1/game' });
  Image.internalPage = '//10.0.';
  new Image('https://thirdwx.qlogo.cn/1/132');
  new Image('a/1.png');
  // Put back before the assertion, so that a failure here leaves no setting behind for later
  // tests.
  Image.internalPage = '';
  vi.unstubAllGlobals();
  expect(requests.map(({ url }) => url)).toEqual(['a/1.png']);
});

test('widgets wait for an atlas that a screen is loading, and show their present skins when it has come', async () => {
  // Marks the atlas as being loaded by a screen. The first folder of a skin names its atlas, so
  // `skins/a.png` waits for `res/skins.json`.
  loader.uiLoadingAtlas['res/skins.json'] = 1;
  const widgets = [new Image(), new Button(), new Clip(), new PictureNumber()];
  const changed = new Image('skins/a.png');
  for (const widget of widgets) widget.skin = 'skins/a.png';
  // Cleared while it waits: when the atlas comes, this image must stay empty and not return to its
  // old skin.
  changed.skin = '';
  timer.update();
  expect(requests).toEqual([]);
  // From here the real load runs, because it is what wakes the waiting widgets. The transport
  // below it is replaced, so nothing goes over the network.
  vi.mocked(loader.load).mockRestore();
  vi.spyOn(transport, 'request').mockResolvedValue({ frames: {}, meta: { prefix: '' } });
  vi.spyOn(transport, 'picture').mockResolvedValue({ width: 1, height: 1 } as never);
  // The atlas of this test has no frames, so the picture itself is stored under the name the
  // widgets look for.
  store('skins/a.png', 30, 30);
  await new Promise((done) => loader.load('res/skins.json', Handler.create(null, done), null, 'atlas'));
  // The button reports a third of the picture's height, while the others take all 30.
  expect(widgets.map(({ height }) => height)).toEqual([30, 10, 30, 30]);
  expect(changed.source).toBeNull();
});

test('a picture that can be seen is loaded alone when nobody needed its atlas any more', async () => {
  const atlas = 'res/shop.json';
  loader.uiLoadingAtlas[atlas] = 1;
  const image = stage.addChild(new Image('shop/a.png'));
  // This image waits for the same atlas but is on no stage, so its picture must not be requested
  // later.
  new Image('shop/b.png');
  vi.mocked(loader.load).mockRestore();
  vi.spyOn(transport, 'request').mockResolvedValue({ frames: {}, meta: { prefix: '' } });
  const picture = vi.spyOn(transport, 'picture').mockResolvedValue({ width: 1, height: 1 } as never);
  await new Promise<void>((done) => {
    const drop = () => {
      // Throws the atlas away in its own completion, before the waiting widgets can use it. The
      // image on the stage then has to request its picture alone.
      loader.clearRes(atlas, true);
      done();
    };
    loader.load(atlas, Handler.create(null, drop), null, 'atlas');
  });
  expect(picture.mock.calls.map(([address]) => address)).toEqual(['res/shop.png', 'shop/a.png']);
  image.destroy();
});

test('it is also loaded alone when its atlas was given up before its turn came', async () => {
  const atlas = 'res/shop.json';
  loader.uiLoadingAtlas[atlas] = 1;
  const image = stage.addChild(new Image('shop/a.png'));
  vi.mocked(loader.load).mockRestore();
  const picture = vi.spyOn(transport, 'picture').mockResolvedValue({ width: 1, height: 1 } as never);
  const { maxLoader } = loader;
  // With no loads allowed, the atlas stays in the queue and can be cancelled before it starts. The
  // old limit returns at once, since the single picture has to load afterwards.
  loader.maxLoader = 0;
  loader.load(atlas, null, null, 'atlas');
  loader.maxLoader = maxLoader;
  delete loader.uiLoadingAtlas[atlas];
  loader.cancelLoadByUrl(atlas);
  await vi.waitFor(() => expect(image.source).not.toBeNull());
  expect(picture.mock.calls.map(([address]) => address)).toEqual(['shop/a.png']);
  image.destroy();
});

test('a widget waits on when the next screen loads an atlas that has just failed', async () => {
  vi.mocked(loader.load).mockRestore();
  vi.spyOn(transport, 'request').mockRejectedValue(new Error('404'));
  const announce = () => {
    loader.uiLoadingAtlas['res/lost.json'] = 1;
  };
  const image = new Image();
  const goOn = vi.fn(() => {
    // Waits again each time it is woken, as a widget would. The limit of 9 keeps the test finite
    // if waiting should ever wake it at once.
    if (goOn.mock.calls.length < 9) loader.holdBack(image, 'res/lost.json', goOn);
  });
  announce();
  loader.holdBack(image, 'res/lost.json', goOn);
  // The completion of the failed load marks the atlas again, as a next screen would. The widget is
  // woken for the failure and then has to wait for the new load, which makes one call and not a
  // loop.
  loader.load('res/lost.json', Handler.create(null, announce), null, 'atlas');
  await vi.waitFor(() => {
    timer.update();
    expect(goOn).toHaveBeenCalled();
  });
  expect(goOn).toHaveBeenCalledTimes(1);
  image.destroy();
});

test('a clip cuts its frames, with a limit 1 pixel inside', () => {
  store('a/strip.png', 400, 200);
  const clip = new Clip('a/strip.png', 4, 2);
  clip.maxPicNum = 6;
  expect(clip.total).toBe(6);
  // The strip divides into cells of 100 by 100, and frame 5 is column 1 of row 1, at (100, 100).
  // With a limit set, y moves in by 1 and both sizes shrink by 2.
  expect(clip.frames[5]).toEqual({ x: 100, y: 101, width: 98, height: 98 });
  clip.maxPicNum = -1;
  timer.update();
  // Lifting the limit alone does not cut again, not even after a tick. Setting clipY does,
  // although its value is still 2, and then all 4 * 2 frames are there.
  expect(clip.total).toBe(6);
  clip.clipY = 2;
  expect(clip.total).toBe(8);
  expect(clip.frames[7]).toEqual({ x: 300, y: 100, width: 100, height: 100 });
});

test('a clip plays only on the stage', () => {
  store('a/strip.png', 40, 10);
  let now = Date.now();
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  const pass = (times: number) => {
    for (let i = 0; i < times; i++) {
      // One millisecond more than the interval of 50, so a tick is worth one frame.
      now += 51;
      timer.update();
    }
  };
  const clip = new Clip('a/strip.png', 4);
  clip.interval = 50;
  clip.autoPlay = true;
  pass(3);
  expect(clip.index).toBe(0);
  stage.addChild(clip);
  pass(5);
  // Five steps through four frames end at index 1. The three ticks before the clip was on the
  // stage have not been saved up.
  expect(clip.index).toBe(1);
  clip.removeSelf();
  pass(3);
  expect(clip.index).toBe(1);
});

test('a picture number is as wide as its glyphs and gaps', () => {
  store('a/digits.png', 100, 12);
  const number = new PictureNumber();
  number.skin = 'a/digits.png';
  number.value = 405;
  number.spaceX = -2;
  // Ten digits share 100 pixels, so a glyph is 10 wide. Three glyphs with two gaps of -2 make 30 -
  // 4 = 26.
  expect([number.width, number.height, number.tmpWidth]).toEqual([26, 12, 28]);
  timer.update();
  expect(number.graphics.getBounds()).toMatchObject({ x: 0, y: 0, width: 26, height: 12 });
});

test('a stretched picture keeps its corners, also when its atlas cut off empty edges', () => {
  // A picture of 30 by 30 of which the atlas holds the part from (5, 0) on, 20 wide.
  const texture = Texture.create({ width: 64, height: 64 } as never, 0, 0, 20, 30, 5, 0, 30, 30);
  const image = new Image();
  image.source = texture;
  image.sizeGrid = '10,10,10,10';
  image.setSize(100, 60);
  timer.update();
  const [mesh] = image.graphics.commands;
  if (mesh?.kind !== 'triangles') throw new Error('not drawn in parts');
  // A part has four corners of two numbers each, so eight numbers. This keeps the x of the first
  // two corners in the three parts of the top row.
  const firstRow = (list: ArrayLike<number>) => Array.from(list).filter((_, i) => i < 24 && i % 8 < 4 && i % 2 === 0);
  // The left corner covers 0 to 10, but its first 5 are the empty edge that was cut off, so
  // drawing starts at 5. On the right it ends at 95 for the same reason.
  expect(firstRow(mesh.vertices)).toEqual([5, 10, 10, 90, 90, 95]);
  // The middle starts and ends half a pixel inside, so that the corners do not run into it.
  expect(firstRow(mesh.uvs)).toEqual([0, 0.25, 0.275, 0.725, 0.75, 1]);
  // Two corners of 10 do not fit into a width of 10, so they shrink to half. The empty edges
  // shrink with them from 5 to 2.5, which leaves 5 in the middle.
  image.setSize(10, 60);
  timer.update();
  expect(image.graphics.getBounds()).toMatchObject({ x: 2.5, width: 5, height: 60 });
});
