/*
 * Exercises the release of panel pictures against a simulated scene. Panels open and close,
 * testScene.pass lets loads finish and the release loop run, and isLoaded then asks the loader
 * which textures are left. Where waiting is not the point, clearAll or clearAllImgs is called
 * directly.
 */
import { Image, Loader, loader, Sprite, Texture, type ViewDescription } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BaseBox } from './BaseBox';
import { testScene } from './testScene';
import { UIClearManager } from './UIClearManager';

/** A panel of its own class and kind, with these pictures. */
function panelWith(...skins: string[]): BaseBox {
  // uiView is static, so each call needs a class of its own; with a shared one the second panel's
  // pictures would replace the first's.
  class Panel extends BaseBox {
    static override uiView: ViewDescription = {
      type: 'View',
      child: skins.map((skin) => ({ type: 'Image', props: { skin } })),
    };
  }
  return Object.assign(new Panel(), { layerKind: 100 });
}
const isLoaded = (...urls: string[]) => urls.map((url) => loader.getRes(url) instanceof Texture);

beforeEach(() => {
  testScene.start();
  testScene.addAtlas('comm', 'a');
  testScene.addAtlas('bag', 'b');
  for (const name of [
    'art/res/zk_icon/i1.png',
    'art/res/zk_icon/i2.png',
    'art/res/role/r.png',
    'res/unpack/main_bg.jpg',
  ]) {
    testScene.files[name] = [10, 10];
  }
  quiet('error', 'log', 'warn');
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

it('frees an atlas when the last panel with it has been closed for a while', async () => {
  const [first, second] = [panelWith('comm/a.png'), panelWith('comm/a.png', 'bag/b.png')];
  first.open();
  second.open();
  await testScene.pass();
  first.close();
  await testScene.pass(70_000);
  // Releasing the first panel only takes the count of comm from 2 to 1.
  expect(isLoaded('comm/a.png', 'bag/b.png')).toEqual([true, true]);
  // Just after a run of the release loop: the next one finds it too young.
  second.close();
  // 29 seconds is less than the default clear time of 30, so isDue still refuses.
  await testScene.pass(29_000);
  expect(isLoaded('comm/a.png')).toEqual([true]);
  await testScene.pass(31_000);
  expect(isLoaded('comm/a.png', 'bag/b.png')).toEqual([false, false]);
  // Miscounts, such as a count below 0, are reported through console.error.
  expect(console.error).not.toHaveBeenCalled();
});

it('lets an open panel keep an atlas that its layout does not name', async () => {
  const [first, second] = [panelWith('comm/a.png'), panelWith('bag/b.png')];
  first.open();
  second.open();
  await testScene.pass();
  const image = second.addChild(new Image());
  image.skin = 'comm/a.png';
  first.close();
  // Drops the count of comm to 0, but showsAtlas finds the added image, so the second panel
  // inherits the atlas.
  UIClearManager.ins.clearAll();
  expect(image.source?.bitmap).not.toBeNull();
  second.close();
  UIClearManager.ins.clearAll();
  expect(isLoaded('comm/a.png', 'bag/b.png')).toEqual([false, false]);
});

it('keeps nothing of an atlas that arrives when its panel is gone', async () => {
  testScene.held['res/comm.json'] = () => {};
  const panel = panelWith('comm/a.png');
  panel.open();
  await testScene.pass();
  panel.close();
  await testScene.pass(70_000);
  // The atlas arrives only now, when its counter is long deleted.
  testScene.held['res/comm.json']();
  await testScene.pass();
  expect([isLoaded('comm/a.png'), Loader.atlasMap]).toEqual([[false], {}]);
});

it('sweeps single pictures that nobody shows, but never those of others', async () => {
  const [closed, open] = [panelWith('art/res/zk_icon/i1.png'), panelWith('art/res/zk_icon/i2.png')];
  const others = ['art/res/role/r.png', 'res/unpack/main_bg.jpg'];
  for (const url of others) loader.load(url);
  // A screen's own data.
  Object.assign(open, { skin: { id: 3 } });
  closed.open();
  open.open();
  await testScene.pass();
  closed.close();
  // A closed panel still waiting for its release protects its pictures.
  UIClearManager.ins.clearAllImgs();
  expect(isLoaded('art/res/zk_icon/i1.png')).toEqual([true]);
  UIClearManager.ins.dontClearSomeTime(65_000);
  // The panel is released within these 62 seconds, but the 65-second hold makes the loop skip the
  // pictures.
  await testScene.pass(62_000);
  expect(isLoaded('art/res/zk_icon/i1.png')).toEqual([true]);
  // A direct call ignores the hold.
  UIClearManager.ins.clearAllImgs();
  expect(isLoaded('art/res/zk_icon/i1.png', 'art/res/zk_icon/i2.png', ...others)).toEqual([false, true, true, true]);
});

it('refreshes the pictures of what joins an open panel', async () => {
  const panel = panelWith('comm/a.png');
  panel.open();
  const image = new Image();
  image.skin = 'comm/a.png';
  expect(image.source).toBeNull();
  await testScene.pass();
  // The manager's childAdded hook climbs from the Sprite to the panel, then sets the image's skin
  // again.
  panel.addChild(new Sprite()).addChild(image);
  expect(image.source?.width).toBe(10);
});
