/*
 * Checks way finding, tile tests and directions on small maps drawn as rows of characters.
 * MapUtils puts the given map on one shared APath at each call, so no case leans on the tiles of
 * an earlier one. The random maps instead get a search of their own and call find directly, since
 * they need the way tile by tile, not its turning points. A flood fill decides whether a way must
 * exist there.
 */
import { ByteBuffer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { describe, expect, it } from 'vitest';
import { APath } from './APath';
import type { Path, Tile } from './AStarH';
import { MapUtils } from './MapUtils';

/** A map from its rows: "." is free, "#" blocked, "o" a dynamic obstacle, "t" see-through. */
function mapOf(...rows: string[]): ByteBuffer {
  // Width, height, then one byte per tile, the order in which sizeOf and flagsOf read. The width
  // comes from the first row, so all rows must be equally long.
  const tiles = new ByteBuffer();
  tiles.writeUint32(rows[0].length);
  tiles.writeUint32(rows.length);
  for (const tile of rows.join('')) tiles.writeUint8({ '.': 0, '#': 1, o: 8, t: 2 }[tile] as number);
  return tiles;
}
const openGround = mapOf(...Array<string>(12).fill('.'.repeat(20)));

describe('a free straight way', () => {
  it.each([
    [
      0,
      [
        [2, 2],
        [8, 5],
      ],
    ],
    [
      2,
      [
        [2, 2],
        [6, 4],
      ],
    ],
  ])('ends %i tiles before the target', (stop, path) => {
    // With stop 2 the end moves back along the line's angle of about 26.6 degrees: round(1.79) = 2
    // columns and round(0.89) = 1 row, from 8, 5 to 6, 4.
    expect(MapUtils.findPath(openGround, 2, 2, 8, 5, stop)).toEqual(path);
  });

  it.each([
    ['vertical', ['#.#', '#.#', '#.#'], [1, 0, 1, 2]],
    ['horizontal', ['###', '...', '###'], [0, 1, 2, 1]],
    ['past one blocked corner', ['.#.', '...', '...'], [0, 0, 1, 1]],
  ])('may be %s', (_, rows, [x1, y1, x2, y2]) => {
    expect(MapUtils.findPath(mapOf(...rows), x1, y1, x2, y2)).toHaveLength(2);
  });
});

describe('a way round obstacles', () => {
  it('is told by its turns', () => {
    const map = mapOf('.....', '.###.', '..#..');
    expect(MapUtils.findPath(map, 0, 1, 4, 1)).toEqual([
      [0, 1],
      [1, 0],
      [3, 0],
      [4, 1],
    ]);
    // The way has 5 tiles, and a stop of 9 would leave -4; at least one is kept, so the start
    // remains.
    expect(MapUtils.findPath(map, 0, 1, 4, 1, 9)).toEqual([[0, 1]]);
  });

  it('may squeeze between two blocked tiles, which no straight way does', () => {
    expect(MapUtils.findPath(mapOf('.#', '#.'), 0, 0, 1, 1)).toEqual([
      [0, 0],
      [1, 1],
    ]);
    const map = mapOf('.#..', '#...');
    // The line enters the blocked tile 1, 0 first, so the search takes over and slips diagonally
    // to 1, 1.
    expect(MapUtils.findPath(map, 0, 0, 2, 1)).toEqual([
      [0, 0],
      [1, 1],
      [2, 1],
    ]);
  });

  it('has a point after every six tiles of a straight run', () => {
    const run = Array.from({ length: 14 }, (_, x): Tile => [x, 0]);
    expect(APath.combineAndSplitStraight(run).map(([x]) => x)).toEqual([0, 6, 12, 13]);
    expect(APath.combineAndSplitStraight([[3, 3]])).toEqual([[3, 3]]);
    // The turn comes just when six tiles are full.
    const bent = Array.from({ length: 20 }, (_, i): Tile => [Math.min(i, 6), Math.max(i - 6, 0)]);
    // Here x + y is the index in the run. The turn at 6 does not reset the count of tiles, so 7
    // gets a point too, and counting starts afresh from there.
    expect(APath.combineAndSplitStraight(bent).map(([x, y]) => x + y)).toEqual([0, 6, 7, 13, 19]);
  });

  it('is found exactly where there is one', () => {
    // A fixed seed gives the same maps on every run; it must not be 0, which would stay 0.
    let seed = 5;
    const random = () => (seed = (seed * 16807) % 2147483647) / 2147483647;
    for (let round = 0; round < 40; round++) {
      const rows = Array.from({ length: 16 }, () =>
        Array.from({ length: 16 }, () => (random() < 0.35 ? '#' : '.')).join(''),
      );
      rows[0] = `.${rows[0].slice(1)}`;
      rows[15] = `${rows[15].slice(0, 15)}.`;
      const search = new APath();
      search.tiles = mapOf(...rows);
      const path = search.find(0, 0, 15, 15);
      // The 256 tiles are far below the default limit of 4000 and each is expanded at most once,
      // so null means unreachable, not given up.
      expect(path !== null).toBe(isReachable(rows));
      if (path) expectSteps(path, rows);
    }
  });
});

function isReachable(rows: string[]): boolean {
  const seen = new Set(['0,0']);
  // A Set's loop also visits keys added while it runs, which makes this a flood fill. Like the
  // search, it passes diagonally between blocked tiles.
  for (const key of seen) {
    const [x, y] = key.split(',').map(Number);
    for (const dx of [-1, 0, 1]) {
      for (const dy of [-1, 0, 1]) if (rows[y + dy]?.[x + dx] === '.') seen.add(`${x + dx},${y + dy}`);
    }
  }
  return seen.has('15,15');
}

function expectSteps(path: Path, rows: string[]) {
  expect([path[0], path.at(-1)]).toEqual([
    [0, 0],
    [15, 15],
  ]);
  for (const [i, [x, y]] of path.entries()) {
    expect(rows[y][x]).toBe('.');
    if (i > 0) expect(Math.max(Math.abs(x - path[i - 1][0]), Math.abs(y - path[i - 1][1]))).toBe(1);
  }
}

it('gives no way to nowhere', () => {
  const wall = mapOf('...#.', '...#.', '...#o');
  expect(MapUtils.findPath(null, 0, 0, 1, 1)).toBeNull();
  expect(MapUtils.findPath(wall, 1, 1, 1, 1)).toBeNull();
  for (const [x, y] of [
    [4, 0],
    [3, 0],
    [4, 2],
    [5, 0],
    [0, 3],
    [-1, 0],
  ]) {
    expect(MapUtils.findPath(wall, 0, 0, x, y)).toBeNull();
  }
  const long = mapOf('.'.repeat(40), `.${'#'.repeat(38)}.`, '.'.repeat(40));
  expect(MapUtils.findPath(long, 20, 0, 20, 2)).not.toBeNull();
  // The nearest gap is 19 columns away, and ten expansions reach at most ten tiles from the start.
  expect(MapUtils.findPath(long, 20, 0, 20, 2, 0, 10)).toBeNull();
  // Only 0 stands for the default limit; -1 is taken as it is and the search loop never begins.
  expect(MapUtils.findPath(long, 20, 0, 20, 2, 0, -1)).toBeNull();
});

it('refuses places that are no tiles', () => {
  const error = quiet();
  for (const place of [
    [Number.NaN, 0, 1, 1],
    [0, Number.NaN, 1, 1],
    [0, 0, Number.NaN, 1],
    [0, 0, 1, 1.5],
  ]) {
    const [x1, y1, x2, y2] = place;
    expect(MapUtils.findPath(openGround, x1, y1, x2, y2)).toBeNull();
  }
  expect(error).toHaveBeenCalledTimes(4);
  expect(error).toHaveBeenCalledWith('上层逻辑错误，传进来的目标点为nan');
  error.mockRestore();
});

it('tells a free pixel from a tile that can be walked', () => {
  const map = mapOf('..t#');
  expect([0, 1, 2, 3, 4].map((x) => MapUtils.canPath(map, x, 0))).toEqual([true, true, true, false, false]);
  // Tile 2 spans pixels 100 to 149 and is see-through: canPath accepts it, canWalkByCoo wants no
  // flags at all.
  expect([-1, 0, 99, 100, 200].map((x) => MapUtils.canWalkByCoo(x, 10, map))).toEqual([
    false,
    true,
    true,
    false,
    false,
  ]);
  expect(MapUtils.getNearestWalkPointByCoo(10, 10, 190, 10, map)).toMatchObject({ x: 99, y: 10 });
  expect(MapUtils.getNearestWalkPointByCoo(110, 10, 190, 10, map)).toMatchObject({ x: 110, y: 10 });
});

it('names directions', () => {
  const around: Tile[] = [
    [0, -9],
    [9, -9],
    [9, 0],
    [9, 9],
    [0, 9],
    [-9, 9],
    [-9, 0],
    [-9, -9],
    [0, 0],
  ];
  const codes = [0, 1, 2, 3, 4, 5, 6, 7, 4];
  expect(around.map((to) => MapUtils.countTileDirection([0, 0], to))).toEqual(codes);
  expect(around.map(([x, y]) => MapUtils.countDirection(0, 0, x, y))).toEqual(codes);
  expect(around.map(([x, y]) => MapUtils.countAngleDirection({ x: 0, y: 0 }, { x, y }))).toEqual([
    2, 1, 0, 7, 6, 5, 4, 3, 0,
  ]);
  // Signs alone make 9, 1 a diagonal, 3; its angle of about 6 degrees rounds to the right, 2.
  expect([MapUtils.countTileDirection([0, 0], [9, 1]), MapUtils.countDirection(0, 0, 9, 1)]).toEqual([3, 2]);
  expect([0, -45, -170, 170, -10].map(MapUtils.roleDir2MapDirect)).toEqual([0, 7, 4, 4, 0]);
  expect([MapUtils.getFormatDir(-100), MapUtils.getFormatDir(-10, true), MapUtils.getFormatDir(180)]).toEqual([
    -135, 0, 135,
  ]);
  // 0 and 7 differ by 7, but the short way round is 8 - 7 = 1.
  expect([MapUtils.countAngleOfDir(0, 7), MapUtils.countAngleOfDir(1, 5)]).toEqual([1, 4]);
});
