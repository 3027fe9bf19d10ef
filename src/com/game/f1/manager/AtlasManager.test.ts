import { testScene } from 'com/f1/ui/testScene';
import { AtlasSet, Bitmap, Texture } from 'engine';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AtlasManager } from './AtlasManager';

const set = AtlasSet.ins;
const start = { ...set };

/** A picture that fills half of an atlas. */
const textureOf = (url: string) => new Texture(Object.assign(new Bitmap(null, 30, 14), { url }));
const contents = () => Array.from(set.atlases, (atlas) => atlas?.images.map((image) => image.url) ?? null);
const push = (...urls: string[]) => urls.map((url) => AtlasManager.pushData(textureOf(url)));

beforeEach(() => {
  testScene.start();
  Object.assign(set, start, { atlases: [], cellsX: 4, cellsY: 1 });
  AtlasManager.init();
});
afterEach(() => {
  testScene.end();
  Object.assign(set, start);
});

it.each([
  ['res/few.png', 0],
  ['x\\res\\map\\mapres\\ground\\1.jpg', 0],
  ['res/role/sm01/run180.png', 5],
  ['res/weapon/w1/90.png', 3],
  ['res/wing/w1/270.png', 1],
  ['res/wing/w1/stand.png', 1],
  ['comm/a.png', 1],
])('places %s in atlas %i', (url, index) => {
  push(url);
  expect(contents()[index]).toEqual([url]);
});

it('copies a picture once, and empties a full atlas of one direction', () => {
  const first = textureOf('res/wing/w1/180.png');
  AtlasManager.pushData(first);
  AtlasManager.pushDataAt(new Texture(first.bitmap), 5);
  push('res/wing/w2/180.png', 'res/wing/w3/180.png');
  expect(contents()[5]).toEqual(['res/wing/w3/180.png']);
});

it('makes room for general pictures by dropping the oldest', () => {
  push('res/few.png', 'a', 'b', 'c', 'd', 'e');
  expect(contents().flat()).toEqual(expect.arrayContaining(['res/few.png', 'e']));
  expect(contents().length).toBeLessThanOrEqual(4);
  AtlasManager.freeAll([0]);
  expect([contents(), set.currentIndex]).toEqual([[['res/few.png']], 0]);
});

it('spreads many pictures over frames', async () => {
  const add = vi.spyOn(AtlasManager, 'addTextureToAtlasByFrame').mockReturnValue(undefined);
  for (let i = 0; i < 12; i++) AtlasManager.addTextureToAtlas(textureOf(`${i}`));
  const counts = [add.mock.calls.length];
  for (let frame = 0; frame < 4; frame++) {
    await testScene.pass(16);
    counts.push(add.mock.calls.length);
  }
  expect([counts, AtlasManager._isNext]).toEqual([[1, 6, 11, 12, 12], false]);
});
