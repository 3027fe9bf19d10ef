import { MapUtils } from 'com/ai/utils/path/MapUtils';
import { Compiler } from 'com/common/compiler/Compiler';
import { ByteBuffer } from 'engine';

type Role = (typeof roles)[number];

const rounds = 40;
const roles = Array.from({ length: 64 }, (_, i) => ({ attack: 900 + i, defense: 7 * i, level: i, crit: i % 3 === 0 }));

/** Formulas, each with the function that a programmer would write for it. */
const written = new Map<string, (role: Role) => number>([
  [
    'floor(max(attack * (100 + 5 * level) / 100 - defense, 1) * (crit ? 1.5 : 1))',
    ({ attack, defense, level, crit }) =>
      Math.floor(Math.max((attack * (100 + 5 * level)) / 100 - defense, 1) * (crit ? 1.5 : 1)),
  ],
  ['attack * (0.2 + 0.01 * level)', ({ attack, level }) => attack * (0.2 + 0.01 * level)],
  ['level > 30 ? defense * 2 : defense + level', ({ defense, level }) => (level > 30 ? defense * 2 : defense + level)],
  ['min(100 + 20 * level, 1500)', ({ level }) => Math.min(100 + 20 * level, 1500)],
]);
const formulas = [...written.keys()];

/** Formulas against functions, which are looked up by the same texts, and the path search on a large map. */
export async function run(): Promise<{ name: string; ratio: number; goal: string; ok: boolean }[]> {
  const cached = timeOf(20_000, (i) => Compiler.excute(formulas[i & 3], roles[i & 63]));
  const fresh = timeOf(1000, (i) => Compiler.excute(`${formulas[i & 3]} + ${i}`, roles[i & 63], false));
  const native = timeOf(20_000, (i) => written.get(formulas[i & 3])?.(roles[i & 63]));
  const found = timeOf(1, () => MapUtils.findPath(walls, 0, 0, 199, 199)?.length);
  const closedIn = timeOf(1, () => MapUtils.findPath(walls, 0, 0, 100, 75)?.length);
  return [
    { name: 'formula, new against cached', ratio: fresh / cached, goal: 'at least 20', ok: fresh >= 20 * cached },
    {
      name: 'formula, cached against a function',
      ratio: cached / native,
      goal: 'at most 10',
      ok: cached <= 10 * native,
    },
    { name: 'path across 200 by 200 tiles, ms', ratio: found, goal: 'at most 5', ok: found <= 5 },
    { name: 'path to a closed-in tile, ms', ratio: closedIn, goal: 'at most 5', ok: closedIn <= 5 },
  ];
}

/** Keeps the results alive, so that no work can be left out. */
const results = { sum: 0 };

/** The best time of one run in ms. */
function timeOf(count: number, task: (i: number) => number | undefined): number {
  let best = Number.POSITIVE_INFINITY;
  for (let round = 0; round < rounds; round++) {
    const start = performance.now();
    for (let i = 0; i < count; i++) results.sum += task(i) ?? 0;
    best = Math.min(best, (performance.now() - start) / count);
  }
  return best;
}

/** A map with three long walls, each with a gap away from the straight line, and a free tile that walls enclose. */
const walls = new ByteBuffer();
walls.writeUint32(200);
walls.writeUint32(200);
for (let y = 0; y < 200; y++) {
  const gap = y + 25;
  for (let x = 0; x < 200; x++) {
    const isWall = (y > 0 && y % 50 === 0 && x !== gap) || Math.max(Math.abs(x - 100), Math.abs(y - 75)) === 1;
    walls.writeUint8(isWall ? 1 : 0);
  }
}
