import { MAPRESOURCE } from 'ResourceSystem/csv';
import { filterRows } from 'ResourceSystem/data/rows';
import { App, Global } from 'app';
import { Lan } from 'com/lan/Lan';
import { ByteBuffer, faults, Handler, Loader, loader, Text, timer, toFunction } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type BundleTable, writeBundle } from 'world/content/bundle';
import { useTables } from 'world/content/useTables';
import { CfgManager } from './CfgManager';

let reports: Error[];

beforeEach(() => {
  reports = [];
  quiet('info');
  quiet('warn');
  vi.spyOn(faults, 'report').mockImplementation((error) => void reports.push(error as Error));
});
afterEach(() => {
  vi.restoreAllMocks();
  CfgManager.preparseAllTableData = false;
});

const configTable = (rows: BundleTable['rows'], name = 'CONFIGVALUE'): BundleTable => ({
  name,
  columns: [
    { name: 'id', type: 'int' },
    { name: 'content', type: 'string' },
  ],
  rows,
});

describe.each([
  ['lazily', false],
  ['eagerly', true],
])('tables read %s', (_, eager) => {
  beforeEach(() => {
    CfgManager.preparseAllTableData = eager;
  });

  it('give back every kind of cell', () => {
    const text = '属性@与@';
    useTables({
      PLAYERLEVELRESOURCE: [{ id: 1, exp: '12345678901234', attrs: [{ type: 'ATK', value: -5 }] }],
      TASKRESOURCE: [
        { id: 1, type: -5, describe: text, openUi: { type: 'OpenUI' } },
        { id: 2, describe: '5' },
      ],
      ACTIVITYRESOURCE: [{ id: 1, gm: true }, { id: 2 }],
    });
    const [level, task] = [CfgManager.getConfigMap('PLAYERLEVELRESOURCE')[1], CfgManager.getConfigMap('TASKRESOURCE')];
    expect(String(level?.exp)).toBe('12345678901234');
    expect(level?.attrs).toEqual([{ type: 'ATK', value: -5 }]);
    expect(task[1]).toMatchObject({ type: -5, describe: text, openUi: { type: 'OpenUI' }, clickstream: 0 });
    expect(task[2]).toMatchObject({ type: 0, describe: '5', reward: [], openUi: {} });
    expect(level?.getExp).toBe(task[2]?.guides);
    expect(Object.values(CfgManager.getConfigMap('ACTIVITYRESOURCE')).map((row) => row?.gm)).toEqual([true, false]);
  });

  it('fill templates, and share one value between rows but not between kinds', () => {
    const columns = [
      { name: 'id', type: 'int' },
      { name: 'describe', type: 'string' },
      { name: 'task', type: 'array' },
    ] as const;
    const cell = ['[@,@]', 4, 7] as const;
    const rows = [
      { id: 1, describe: cell, task: cell },
      { id: 2, task: cell },
    ];
    CfgManager.read(writeBundle({ tables: [{ name: 'TASKRESOURCE', columns, rows }] }));
    const { 1: first, 2: second } = CfgManager.getConfigMap('TASKRESOURCE');
    expect(first?.task).toEqual([4, 7]);
    expect(first?.describe).toBe('[4,7]');
    expect(second?.task).toBe(first?.task);
  });

  it('are walked by rising key, then as they came; a later row replaces one of the same key', () => {
    const ids = ['20', 'a5', '3', '-1', '100', '3'];
    useTables({ MAPPOINTRESOURCE: ids.map((id, mapId) => ({ id, mapId })), CONFIGVALUE: [{ id: 0, content: 'zero' }] });
    const map = CfgManager.getConfigMap('MAPPOINTRESOURCE');
    expect(Object.keys(map)).toEqual(['3', '20', '100', 'a5', '-1']);
    expect(map[3]?.mapId).toBe(5);
    expect(map['3']).toBe(map[3]);
    expect(CfgManager.getConfigMap('CONFIGVALUE')[0]?.content).toBe('zero');
  });

  it('are empty when missing, without rows or without a row class', () => {
    CfgManager.read(writeBundle({ tables: [configTable([]), configTable([{ id: 1 }], 'ACTCHECK')] }));
    for (const name of ['CONFIGVALUE', 'ACTCHECK', 'ITEMRESOURCE'] as 'CONFIGVALUE'[])
      expect(CfgManager.getConfigMap(name)).toEqual({});
  });

  it('answer to number columns that no row class declares', () => {
    const { columns, ...table } = configTable([
      { id: 1, content: 'a', later: 7 },
      { id: 2, content: 'b' },
    ]);
    CfgManager.read(writeBundle({ tables: [{ ...table, columns: [...columns, { name: 'later', type: 'int' }] }] }));
    const rows = Object.values(CfgManager.getConfigMap('CONFIGVALUE')) as any[];
    expect(rows.map((row) => [row.id, row.content, row.later])).toEqual([
      [1, 'a', 7],
      [2, 'b', 0],
    ]);
  });

  it('are reported by name when spoilt, and leave the others usable', () => {
    const tables = [configTable([{ id: 1, content: 'a' }]), configTable([{ id: 1 }], 'JOBRESOURCE')];
    CfgManager.read(spoil(writeBundle({ tables }), 'CONFIGVALUE'));
    expect(CfgManager.getConfigMap('CONFIGVALUE')).toEqual({});
    expect(CfgManager.getConfigMap('CONFIGVALUE')).toEqual({});
    expect(CfgManager.getConfigMap('JOBRESOURCE')[1]?.id).toBe(1);
    expect(reports.map((error) => error.message)).toEqual([expect.stringContaining('CONFIGVALUE')]);
  });
});

/** Changes a byte in the packed block of a table; the bundle around it stays sound. */
function spoil(bundle: Uint8Array, table: string): Uint8Array {
  const buffer = new ByteBuffer(bundle);
  buffer.inflate();
  const bytes = buffer.toBytes();
  bytes[new TextDecoder('latin1').decode(bytes).indexOf(table) + table.length + 12] ^= 0xff;
  const spoilt = new ByteBuffer(bytes);
  spoilt.deflate();
  return spoilt.toBytes();
}

it('parses a table once, when it is first asked for', () => {
  useTables({ JOBRESOURCE: [{ id: 1 }], CONFIGVALUE: [{ id: 1 }] });
  const map = CfgManager.getConfigMap('JOBRESOURCE');
  expect(CfgManager.getConfigMap('JOBRESOURCE')).toBe(map);
  expect(CfgManager.cfgNames).toBe('JOBRESOURCE\n');
});

it('names table, row and field of a spoilt cell at each read; a search passes the row over with one report', () => {
  const rows = ['[1]', '[1,', '[3]'].map((guides, i) => ({ id: i + 1, guides }));
  const columns = [
    { name: 'id', type: 'int' },
    { name: 'guides', type: 'array' },
  ] as const;
  CfgManager.read(writeBundle({ tables: [{ name: 'TASKRESOURCE', columns, rows }] }));
  const tasks = CfgManager.getConfigMap('TASKRESOURCE');
  for (let read = 0; read < 2; read++) expect(() => tasks[2]?.guides).toThrow('TASKRESOURCE 2, guides');
  for (let search = 0; search < 2; search++) {
    expect(filterRows(tasks, (row) => row.guides[0] > 0).map((row) => row.id)).toEqual([1, 3]);
  }
  expect(reports).toHaveLength(1);
});

it('lets a blank row be filled', () => {
  const blank = new MAPRESOURCE();
  expect([blank.id, blank.name, blank.sweepConsume]).toEqual([0, '', []]);
  blank.name = 'field';
  expect(blank.name).toBe('field');
  expect(new MAPRESOURCE().name).toBe('');
});

describe('loading', () => {
  const bundle = writeBundle({
    tables: [configTable([{ id: 1, content: 'a' }])],
    layoutTexts: { 确定: 'OK' },
    texts: { 7: 'seven' },
    art: { 'res/en/Art/': { curKey: 'en/' } },
  });
  const done = vi.fn();
  const load = (data: Uint8Array | undefined) => {
    vi.spyOn(loader, 'load').mockImplementation((_url, complete) => {
      (complete as Handler).runWith(data && data.slice().buffer);
      return loader;
    });
    CfgManager.ins.loadCfg('', Handler.create(null, done));
    timer.update();
    timer.update();
  };

  beforeEach(() => {
    done.mockClear();
    quiet();
    vi.spyOn(loader, 'clearRes').mockImplementation(() => {});
    vi.spyOn(Loader, 'clearLangArtFontRes').mockImplementation(() => {});
  });

  it('hands on the language packs and then reports once that it is done', () => {
    load(bundle);
    expect(done).toHaveBeenCalledTimes(1);
    expect(CfgManager.getConfigMap('CONFIGVALUE')[1]?.content).toBe('a');
    expect(Lan.getLan(7)).toBe('seven');
    expect(Text.langPacks).toEqual({ 确定: 'OK' });
    expect(Global.artResPacks).toEqual({ curKey: 'en/' });
  });

  const changed = bundle.slice();
  changed[changed.length >> 1] ^= 1;
  it.each([
    ['missing', undefined],
    ['empty', new Uint8Array()],
    ['cut', bundle.subarray(0, bundle.length >> 1)],
    ['changed', changed],
    ['another file', new TextEncoder().encode('<html>not found</html>')],
  ])('ends in report, message and restart when the bundle is %s', (_, data) => {
    const sendError = vi.spyOn(App, 'sendError');
    const send = vi.spyOn(App, 'send');
    const refresh = vi.spyOn(App, 'refresh');
    vi.spyOn(App, 'alert2').mockImplementation((_text, closed) => toFunction(closed)());
    load(data);
    expect(sendError).toHaveBeenCalledTimes(1);
    expect(send).toHaveBeenCalledWith('10036');
    expect(refresh).toHaveBeenCalledTimes(1);
    expect(done).not.toHaveBeenCalled();
  });
});
