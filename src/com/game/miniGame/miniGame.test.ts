/*
 * Checks how the quad tree sorts and finds areas, then how monsters and damage are drawn and how
 * the game's panel is reused. The tree tests need no game; the others start one with play, and fix
 * the random numbers or the table through spies.
 */
import { play } from 'tests/play';
import { quiet } from 'tests/tools/quiet';
import { afterEach, expect, test, vi } from 'vitest';
import { MiniGameCfgObj } from './cfg/MiniGameCfgObj';
import { MiniGameControl } from './control/MiniGameControl';
import { type Area, QuadTree } from './util/QuadTree';

const square = (x: number, y: number, size = 10): Area => ({ x, y, width: size, height: size });
const tree = (level = 0) => new QuadTree(level, square(0, 0, 400));
/**
 * Eleven is one more than a node holds before it splits.
 */
const crowd = (x: number, y: number) => Array.from({ length: 11 }, (_, i) => square(x + i, y));

// The spies on Math.random and on the table would otherwise reach into later tests.
afterEach(() => vi.restoreAllMocks());

test('quadrants count from the top right, and what touches a middle line has none', () => {
  // The middle lines lie at 200 and the squares are 10 wide: 189 ends at 199 and is clear, 190
  // ends on the line.
  const places = [
    [201, 189],
    [189, 189],
    [189, 201],
    [201, 201],
    [190, 0],
    [200, 0],
    [0, 190],
    [0, 200],
  ];
  expect(places.map(([x, y]) => tree().getIndex(square(x, y)))).toEqual([0, 1, 2, 3, -1, -1, -1, -1]);
});

test('a crowded node splits; a query gets its own path, the deepest first', () => {
  const [root, onLine, near] = [tree(), square(195, 20), crowd(320, 20)];
  root.insert([onLine, ...near]);
  root.insert(null);
  expect(root.retrieve([], square(320, 20, 1))).toEqual([...near, onLine]);
  for (const elsewhere of [square(220, 120), square(20, 300), onLine])
    expect(root.retrieve([], elsewhere)).toEqual([onLine]);
  root.clear();
  expect(root.retrieve([], near[0])).toEqual([]);
  quiet();
  expect(root.retrieve([], null)).toBeUndefined();
});

test('the deepest level never splits', () => {
  const leaf = tree(5);
  // Level 5 equals MAX_LEVLES, so all eleven stay in the root and even a distant query gets them.
  leaf.insert(crowd(320, 20));
  expect(leaf.retrieve([], square(20, 300))).toHaveLength(11);
});

test('monsters and marked damage are drawn, and the panel is kept', async () => {
  const game = await play();
  const cfg = MiniGameCfgObj.ins;
  const drawnAt = (chance: number) => {
    vi.spyOn(Math, 'random').mockReturnValue(chance);
    return [cfg.getRandomMonsterIds(), cfg.decHp(1), cfg.decHp(2)];
  };
  // The ids come from rounding: 0.24 * 2 gives index 0, 0.25 * 2 gives 1. Damage 1 is the marker
  // and becomes 5 to 8; damage 2 passes unchanged.
  expect([0.24, 0.25, 0.74, 0.99].map(drawnAt)).toEqual([
    [1, 5, 2],
    [2, 6, 2],
    [2, 7, 2],
    [3, 8, 2],
  ]);

  const control = MiniGameControl.ins;
  expect(control.GetFlyNameLayer()).toBeNull();
  control.openMiniGame();
  await game.until(() => control.IsMapPanelOpen());
  const first = control.mapPanel;
  first?.close();
  expect(control.IsMapPanelOpen()).toBe(false);
  control.openMiniGame();
  expect(first?.isOpen).toBe(true);
});

test('an empty table has no monster to draw', async () => {
  await play();
  // The monster ids are gathered during construction, so the spy must be in place before the new
  // object is made.
  vi.spyOn(MiniGameCfgObj.prototype, 'map', 'get').mockReturnValue({});
  expect(new MiniGameCfgObj().getRandomMonsterIds()).toBe(0);
});
