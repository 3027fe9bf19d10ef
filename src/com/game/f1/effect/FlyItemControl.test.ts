import { testScene } from 'com/f1/ui/testScene';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import type { Sprite } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { FlyItemControl } from './FlyItemControl';

const { run } = testScene;
const SHOWN_SOURCE = 7;
const [SWORD, EXPRESSION, GEM, UNKNOWN] = [1, 2, 3, 99];

const gain = (...ids: number[]) => ids.map((itemModelId) => ({ itemModelId }));
const placeOf = ({ x, y }: Sprite) => [Math.round(x), Math.round(y)];

beforeEach(() => {
  testScene.start();
  // The icons have no pictures.
  quiet('warn');
  useTables({
    ITEMRESOURCE: [
      { id: SWORD, type: 'EQUIP', iconBag: 'sword' },
      { id: EXPRESSION, type: 'EXPRESSBOX', iconBag: 'smile' },
      { id: GEM, type: 'GEM', iconBag: 'gem' },
    ],
    CONFIGVALUE: [
      { id: 190001, content: `[${SHOWN_SOURCE}]` },
      { id: 190002, content: '["GEM"]' },
    ],
  });
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

it.each([
  { source: SHOWN_SOURCE, ids: [SWORD, UNKNOWN, GEM, EXPRESSION], flying: 3 },
  { source: 1, ids: [SWORD, GEM, EXPRESSION], flying: 1 },
  { source: 1, ids: [SWORD], flying: 0 },
])('launches $flying of $ids from source $source, one after another', ({ source, ids, flying }) => {
  const control = FlyItemControl.ins;
  control.TryFlyItem(gain(...ids), source);
  run(10);
  const counts = [0, 1, 2, 3, 4].map(() => {
    run(100);
    return control.list.length;
  });
  expect(counts).toEqual([1, 2, 3, 4, 5].map((tick) => Math.min(tick, flying)));
  expect(control.isFlying).toBe(false);
  control.TryFlyItem(gain(GEM), source);
  run(110);
  expect(control.list).toHaveLength(flying + 1);
});

it.each([
  { id: SWORD, corner: [170, 954] },
  { id: EXPRESSION, corner: [40, 424] },
])('flies item $id from the middle into its corner and is gone', ({ id, corner }) => {
  const { list } = FlyItemControl.ins;
  FlyItemControl.ins.FlyItem(id);
  const [icon] = list;
  expect([placeOf(icon), icon.parent]).toEqual([[296, 574], LayerManager.ins.effectLayer]);
  run(850);
  expect(placeOf(icon)).toEqual(corner);
  run(200);
  expect([list.length, icon.destroyed]).toEqual([0, true]);
});
