import type { Kind } from 'ResourceSystem/row';
import { type TableName, tables } from 'ResourceSystem/tables';
import { setTimeout } from 'node:timers/promises';
import { pathToFileURL } from 'node:url';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { writeBundle } from '../world/content/bundle';
import { type SourceTables, toBundleTable } from '../world/content/tables';

const rowCount = 100_000;
const textCount = 20_000;
const rounds = 20;

/** Opening a config bundle of full size, against `JSON.parse` of the same content. */
export async function run(): Promise<{ name: string; ratio: number; goal: string; ok: boolean }[]> {
  const names = Object.keys(tables) as TableName[];
  const source = Object.fromEntries(names.map((name) => [name, makeRows(name)])) as SourceTables;
  const texts = Object.fromEntries(Array.from({ length: textCount }, (_, i) => [10_000 + i, makeText()]));
  const json = JSON.stringify({ source, texts });
  const bundle = writeBundle({ tables: names.map((name) => toBundleTable(name, source[name] ?? [])), texts });

  const parse = () => JSON.parse(json);
  const open = (eager: boolean) => () => {
    CfgManager.preparseAllTableData = eager;
    CfgManager.read(bundle);
  };
  const { info } = console;
  console.info = () => {};
  try {
    const [parsing, lazy, eager] = times(parse, open(false), open(true));
    return [
      result('config bundle, time to open it lazily', lazy / parsing, 0.25),
      result('config bundle, time to open it with all tables', eager / parsing, 1),
      result('config bundle, memory after opening it lazily', (await sizeOf(open(false))) / (await sizeOf(parse)), 0.5),
    ];
  } finally {
    console.info = info;
    CfgManager.preparseAllTableData = false;
  }
}

function result(name: string, ratio: number, limit: number) {
  return { name, ratio, goal: `at most ${limit} of JSON.parse`, ok: ratio <= limit };
}

/**
 * The best time of each task in ms, since whatever else the machine does only adds to it. They take turns, and each
 * begins as a new page does: tables that were still there would be cleared away on its time.
 */
function times(...tasks: (() => unknown)[]): number[] {
  const best = tasks.map(() => Number.POSITIVE_INFINITY);
  for (let round = 0; round < rounds; round++) {
    for (const [i, task] of tasks.entries()) {
      closeBundle();
      collectGarbage();
      const start = performance.now();
      task();
      best[i] = Math.min(best[i], performance.now() - start);
    }
  }
  return best;
}

/** The bytes that stay in use after a task. */
async function sizeOf(task: () => unknown): Promise<number> {
  closeBundle();
  const before = await bytesInUse();
  const kept = [task()];
  const size = (await bytesInUse()) - before;
  kept.length = 0;
  return size;
}

async function bytesInUse(): Promise<number> {
  // The memory of byte arrays is given back some time after the collection that frees them.
  for (let round = 0; round < 3; round++) {
    collectGarbage();
    await setTimeout(20);
  }
  const { heapUsed, arrayBuffers } = process.memoryUsage();
  return heapUsed + arrayBuffers;
}

function closeBundle() {
  CfgManager.read(writeBundle({ tables: [] }));
}

function collectGarbage() {
  setFlagsFromString('--expose-gc');
  runInNewContext('gc')();
}

const syllables = '攻防生命速度魂力宠物装备碎片宝箱奖励活动商店星辰龙虎风雷';
let seed = 7;

function random(limit: number): number {
  seed = (Math.imul(seed, 1103515245) + 12345) & 0x7fffffff;
  return (seed >> 8) % limit;
}

const words = Array.from({ length: 400 }, () => pick(syllables) + pick(syllables));

function pick(from: ArrayLike<string>): string {
  return from[random(from.length)];
}

function makeText(): string {
  return Array.from({ length: 1 + random(6) }, () => pick(words)).join('');
}

function makeRows(name: TableName): object[] {
  const [key, ...fields] = Object.entries(tables[name].columns);
  return Array.from({ length: Math.ceil(rowCount / Object.keys(tables).length) }, (_, i) => {
    const filled = fields.filter(() => random(10) < 6).map(([field, kind]) => [field, makeValue(kind)]);
    return Object.fromEntries([[key[0], key[1].type === 'int' ? i + 1 : String(i + 1)], ...filled]);
  });
}

/** As in real tables, values come back often: the smaller numbers, and lists of rewards and attributes. */
function makeValue({ type }: Kind<unknown>): unknown {
  if (type === 'int') return random(3) ? 1 + random(100) : 1 + random(1_000_000);
  if (type === 'boolean') return true;
  if (type === 'string') return random(2) ? makeText() : `art/icon_${random(500)}`;
  if (type === 'long') return String(random(1_000_000_000));
  if (type === 'object') return { x: random(1000), y: random(1000) };
  return random(2) ? [random(100), random(100)] : [{ type: 'Item', value: `${1000 + random(500)}:${1 + random(50)}` }];
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) console.table(await run());
