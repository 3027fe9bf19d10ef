/*
 * Compares the binary messages with JSON on one large battle report, and times the loading of the
 * message classes. The report is made from seeded numbers, written to bytes and read back; the
 * message so gained also supplies the JSON text, so both sides carry the same content. times then
 * gives the least cost of each direction, and run turns these into ratios. For the loading, the
 * classes are bundled in memory and the script is evaluated again and again.
 */
import { fileURLToPath } from 'node:url';
import { runInThisContext } from 'node:vm';
import { long } from 'com/common/connect/utils/long';
import {
  BattleReportActionVO,
  BattleReportBuffEffectVO,
  BattleReportBuffVO,
  BattleReportPassiveSkillVO,
  BattleReportSkillResultVO,
  BattleReportVO,
  SM_BattleReportSection,
} from 'com/zkProtocol/fight';
import * as engine from 'engine';
import { build } from 'vite';

const turns = 400;
const rounds = 41;
const reports = 30;
const loadings = 200;

/** The wire against JSON with the same content, and the time that loading all message classes takes. */
export async function run(): Promise<{ name: string; ratio: number; goal: string; ok: boolean }[]> {
  const body = makeReport().write().toBytes();
  const message = new SM_BattleReportSection().read(new engine.ByteBuffer(body));
  // The replacer turns the 64-bit objects into numbers, so that JSON is not burdened with their
  // inner fields.
  const json = JSON.stringify(message, plain);
  const content = JSON.parse(json);

  // The names must keep the order of the tasks.
  const [decoding, parsing, encoding, stringifying] = times(
    () => new SM_BattleReportSection().read(new engine.ByteBuffer(body)),
    () => JSON.parse(json),
    () => message.write(),
    () => JSON.stringify(content),
  );
  const loading = await loadingTime();
  // The time of JSON stands above the line, so larger is better: 30 ms of parsing against 10 ms of
  // decoding gives 3, which just meets the goal.
  return [
    faster('battle report, decoding', parsing / decoding, 3, 'JSON.parse'),
    faster('battle report, encoding', stringifying / encoding, 1, 'JSON.stringify'),
    { name: 'all message classes, loading in ms', ratio: loading, goal: 'below 20', ok: loading < 20 },
  ];
}

function faster(name: string, ratio: number, least: number, other: string) {
  return { name, ratio, goal: `at least ${least} times as fast as ${other}`, ok: ratio >= least };
}

/** The least time of each task. They take turns, each of them long enough to collect its own garbage. */
function times(...tasks: (() => unknown)[]): number[] {
  const least = tasks.map(() => Number.POSITIVE_INFINITY);
  for (let round = 0; round < rounds; round++) {
    for (const [i, task] of tasks.entries()) {
      // One measurement covers 30 runs of a task, and the smallest of 41 such sums is kept.
      const taken = timeOf(() => {
        for (let n = 0; n < reports; n++) task();
      });
      least[i] = Math.min(least[i], taken);
    }
  }
  return least;
}

/** In ms of the processor, which pass only while this program runs, not while others have their turn. */
function timeOf(task: () => void): number {
  const before = process.cpuUsage();
  task();
  // Given the earlier reading, cpuUsage returns the difference, in microseconds.
  const { user, system } = process.cpuUsage(before);
  return (user + system) / 1000;
}

/** The best time of loading the bundled script as a page does, each time as a text that was not compiled before. */
async function loadingTime(): Promise<number> {
  const root = fileURLToPath(new URL('../src/', import.meta.url));
  // Nothing is written to disk. With a single format there is one bundle, whose code expects the
  // engine as a global.
  const [bundle] = (await build({
    configFile: false,
    logLevel: 'warn',
    resolve: { alias: [{ find: /^com\//, replacement: `${root}com/` }] },
    build: {
      write: false,
      target: 'es2022',
      lib: { entry: `${root}com/zkProtocol/index.ts`, formats: ['iife'], name: 'wire' },
      rolldownOptions: { external: ['engine'], output: { globals: { engine: 'engine' } } },
    },
  })) as { output: { code: string }[] }[];
  const { code } = bundle.output[0];
  // Must be set before the script runs, which looks for this global. The empty registerLater keeps
  // the repeated loadings from registering their classes.
  Object.assign(globalThis, { engine: { ...engine, ClassUtils: { registerLater() {} } } });
  const taken = Array.from({ length: loadings }, (_, i) => timeOf(() => runInThisContext(`${code}\n// ${i}`)));
  return Math.min(...taken);
}

/** What JSON would carry: numbers for 64-bit integers. */
function plain(_name: string, value: unknown): unknown {
  // The report's integers stay below 2 ** 53, so the conversion loses nothing.
  return value instanceof long ? value.toNumber() : value;
}

function makeReport(): SM_BattleReportSection {
  // Ten turns share a ring: turns 0 to 9 have ringIndex 1, turn 399 has 40.
  const logList = Array.from({ length: turns }, (_, turn) =>
    fill(BattleReportActionVO, {
      ringIndex: 1 + Math.floor(turn / 10),
      turnIndex: turn + 1,
      actionType: upTo(3),
      sourceRoleCamp: 1 + upTo(1),
      sourceRoleStation: 1 + upTo(4),
      earlyPassiveSkill: some(1, passiveSkill),
      earlyAddBuff: some(1, buff),
      earlyRemoveBuffs: some(1, buff),
      earlyTurnEffectList: some(2, buffEffect),
      skillId: 20_000 + upTo(999),
      skillResultList: [skillResult(), ...some(4, skillResult)],
      endPassiveSkill: some(1, passiveSkill),
      endAddBuff: some(2, buff),
      endRemoveBuffs: some(1, buff),
      endTurnEffectList: some(1, buffEffect),
    }),
  );
  const reportVO = fill(BattleReportVO, { reportId: long.fromNumber(2 ** 50 + 12345), section: 1, isEnd: 1, logList });
  return fill(SM_BattleReportSection, { reportVO });
}

const passiveSkill = () =>
  fill(BattleReportPassiveSkillVO, { sourceRoleCamp: 1, sourceRoleStation: 3, passiveId: 30_000 + upTo(999), soul: 0 });

const buff = () =>
  fill(BattleReportBuffVO, {
    buffOnlyId: long.fromNumber(2 ** 40 + upTo(2 ** 30)),
    buffId: 1000 + upTo(900),
    buffLayer: 1,
    effectCamp: 1 + upTo(1),
    effectStation: 1 + upTo(4),
  });

const buffEffect = () => {
  const hurt = long.fromNumber(upTo(900_000));
  return fill(BattleReportBuffEffectVO, {
    sourceCamp: 1 + upTo(1),
    sourceStation: 1 + upTo(4),
    effectCamp: 1 + upTo(1),
    effectStation: 1 + upTo(4),
    buffId: 1000 + upTo(900),
    hurt,
    realHurt: hurt,
    hurtType: [1 + upTo(11)],
    anger: upTo(30),
  });
};

const skillResult = () => {
  // Ranges from -1 to 8,999,999, so a negative value can occur too.
  const hurt = long.fromNumber(upTo(9_000_000) - 1);
  return fill(BattleReportSkillResultVO, {
    effectCamp: 1 + upTo(1),
    effectStation: 1 + upTo(4),
    hurt,
    realHurt: hurt,
    hurtType: [1, ...some(1, () => 1 + upTo(11))],
    anger: upTo(30),
  });
};

/**
 * Fields that are not given keep what the constructor set.
 */
function fill<T extends object>(Class: new () => T, fields: Partial<T>): T {
  return Object.assign(new Class(), fields);
}

/**
 * From none up to `most` items: some(1, buff) is empty about half the time.
 */
function some<T>(most: number, make: () => T): T[] {
  return Array.from({ length: upTo(most) }, make);
}

/**
 * A fixed start gives the same report in each run, as long as the order of the calls stays the
 * same.
 */
let seed = 1;
function upTo(most: number): number {
  // Math.imul keeps the low 32 bits exact, where a plain product could exceed what a number holds;
  // the mask makes the result non-negative.
  seed = (Math.imul(seed, 1103515245) + 12345) & 0x7fffffff;
  // `most` itself can be drawn, since the fraction stays below 1. The first call makes the seed
  // 1103527590, a fraction of about 0.514, so upTo(3) gives 2.
  return Math.floor((seed / 0x80000000) * (most + 1));
}
