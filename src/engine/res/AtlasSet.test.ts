import { expect, test } from 'vitest';
import { AtlasSet } from './AtlasSet';
import { Bitmap } from './Bitmap';
import { Texture } from './Texture';

test('a merged picture shows its copy until the atlas goes, then itself again', () => {
  const set = new AtlasSet();
  Object.assign(set, { cellsX: 4, cellsY: 2 });
  const atlas = set.createAtlas();
  const bitmap = new Bitmap(null, 30, 14);
  const texture = new Texture(bitmap, 3, 4, 10, 10);
  expect(atlas.findCells(2, 1)).toEqual({ x: 0, y: 0 });
  atlas.copy(texture, 1, 1);
  expect(atlas.findCells(2, 1)).toEqual({ x: 2, y: 0 });
  expect(atlas.findCells(4, 2)).toBeNull();
  expect([texture.bitmap, texture.x, texture.y]).toEqual([atlas.bitmap, 4, 5]);
  atlas.dispose();
  expect([texture.bitmap, texture.x, texture.y]).toEqual([bitmap, 3, 4]);
  texture.destroy();
  expect([bitmap.disposed, atlas.bitmap.disposed]).toEqual([true, true]);
});

test('a merged picture that is freed leaves the others in the atlas alone', () => {
  const atlas = new AtlasSet().createAtlas();
  const [freed, shown] = [new Texture(new Bitmap(null, 30, 14)), new Texture(new Bitmap(null, 30, 14))];
  atlas.copy(freed, 1, 1);
  atlas.copy(shown, 33, 1);
  freed.destroy(true);
  expect(shown.bitmap).toBe(atlas.bitmap);
  shown.destroy();
  expect(atlas.bitmap.disposed).toBe(false);
});
