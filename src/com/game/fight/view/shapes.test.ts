/*
 * Checks the cut-out of pictures and the step of projectiles against numbers worked out by hand.
 * Pictures are registered by width and height in the test scene, so pixel positions follow from
 * the shares, and a load takes effect only once arrive() has been awaited.
 */
import { testScene } from 'com/f1/ui/testScene';
import { arrive, closeField, openField } from 'com/game/battleVision/view/testField';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { FarAtkLight } from './FarAtkLight';
import { PolygonShow } from './PolygonShow';

/**
 * On the picture of 200 by 100 the corners are (100, 0), (200, 50), (100, 100) and (0, 50).
 */
const diamond = [0.5, 0, 1, 0.5, 0.5, 1, 0, 0.5];

beforeEach(() => {
  openField();
  testScene.files['comic.png'] = [200, 100];
});
afterEach(closeField);

it('cuts a polygon out of its latest picture, with a line along each edge', async () => {
  const show = new PolygonShow();
  testScene.files['earlier.png'] = [10, 10];
  show.setData('earlier.png', diamond, 'line.png');
  show.setData('comic.png', diamond, 'line.png');
  expect(show.isHit(100, 50)).toBe(false);
  await arrive();
  // Two triangles and four edges; the earlier picture adds nothing, because its address is no
  // longer the current one when it loads.
  expect(show.childCount).toBe(2 + 4);
  expect(show.lineArr.map(({ rotation }) => Math.round(rotation))).toEqual([27, 153, -153, -27]);
  // biome-ignore format: inside, a corner, on an edge, outside
  const points = [[60, 50], [100, 0], [150, 25], [20, 10], [201, 50]];
  expect(points.map(([x, y]) => show.isHit(x, y))).toEqual([true, true, true, false, false]);

  show.draw2([10, 10, 110, 10, 10, 60], [0, 0, 1, 0, 0, 1], [0, 1, 2]);
  expect(show.m_sks[0].graphics.getBounds()).toMatchObject({ x: 10, y: 10, width: 100, height: 50 });
  show.clear();
  expect([show.childCount, show.isHit(100, 50)]).toEqual([6, false]);
});

it('says which picture of a polygon is missing', async () => {
  new PolygonShow().setData('lost.png', diamond);
  await arrive();
  expect(console.error).toHaveBeenCalledWith(expect.stringMatching(/comic.*lost\.png/));
});

it.each([
  { target: [0, 100], next: [90, 100] },
  { target: [150, 300], next: [102.5, 110] },
  { target: [100, 100], next: [100, 100] },
])('steps a projectile towards $target', ({ target: [x, y], next }) => {
  // For (150, 300) the longer way is 200, so a step of 10 covers 0.05 of both ways: 2.5 and 10.
  const point = new FarAtkLight(null).pos(100, 100).countDistine(10, x, y);
  expect([point.x, point.y]).toEqual(next);
});
