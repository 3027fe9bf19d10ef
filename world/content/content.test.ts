import { LangControl } from 'app';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { Lan } from 'com/lan/Lan';
import { beforeAll, expect, it } from 'vitest';
import { everything } from '../art/everything';
import { collectContent, collectTables, layoutSources, layoutTexts, translate } from './build';
import { writeBundle } from './bundle';
import { findFaults } from './check';
import { languages } from './languages';
import type { SourceTables } from './tables';
import { Translator } from './translate';
import { usedIds } from './usedIds';

const content = collectTables();
const english = new Translator(languages[0], collectContent().words);

beforeAll(() => {
  CfgManager.read(writeBundle(translate(collectContent(), english)));
});

it('has no faults', () => {
  expect(findFaults(content)).toEqual([]);
});

it.each<[string, object, string]>([
  ['an unknown table', { NONSUCH: [{ id: 1 }] }, 'NONSUCH: there is no such table'],
  [
    'an unknown column',
    { REWARDRESOURCE: [{ id: 7, rewards: [] }] },
    'REWARDRESOURCE 7, rewards: there is no such column',
  ],
  ['a text for a number', { TASKRESOURCE: [{ id: 7, type: '1' }] }, 'TASKRESOURCE 7, type: a whole number'],
  ['a fraction', { TASKRESOURCE: [{ id: 7, type: 1.5 }] }, 'TASKRESOURCE 7, type: a whole number'],
  ['a number for a text', { JOBRESOURCE: [{ id: 7, name: 5 }] }, 'JOBRESOURCE 7, name: a text'],
  [
    'a list that is no JSON',
    { REWARDRESOURCE: [{ id: 7, rewardDefs: '[1,' }] },
    'REWARDRESOURCE 7, rewardDefs: a list',
  ],
  ['a value that is no JSON', { CONFIGVALUE: [{ id: 7, content: '[1,' }] }, 'CONFIGVALUE 7, content: no JSON'],
  ['a row without a key', { JOBRESOURCE: [{ name: '' }] }, 'JOBRESOURCE, row 1: no id'],
  ['a double key', { JOBRESOURCE: [{ id: 7 }, { id: 7 }] }, 'JOBRESOURCE 7: stands there twice'],
  [
    'a missing row',
    { DAILYBENEFITSRESOURCE: [{ id: 7, rewardID: 9 }] },
    'DAILYBENEFITSRESOURCE 7, rewardID: there is no REWARDRESOURCE 9',
  ],
  [
    'a missing item in a reward',
    { TASKRESOURCE: [{ id: 7, reward: [{ type: 'Item', value: '9:1' }] }] },
    'TASKRESOURCE 7, reward: there is no ITEMRESOURCE 9',
  ],
  [
    'a gap in a guide',
    {
      ACTIVERESOURCE: [
        { id: 7, group: 1, step: 1 },
        { id: 8, group: 1, step: 3, save: 1 },
      ],
    },
    'ACTIVERESOURCE 8, step: group 1 has no step 2',
  ],
  ['a guide that is not saved', { ACTIVERESOURCE: [{ id: 7, group: 1 }] }, 'ACTIVERESOURCE 7, save:'],
  [
    'a guide to nowhere',
    { ACTIVERESOURCE: [{ id: 7, ctor: 98, save: 1 }] },
    'ACTIVERESOURCE 7, ctor: there is no anchor 98',
  ],
  [
    'notices in a circle',
    {
      I18NRESOURCE: [
        { id: 7, overlapId: [8] },
        { id: 8, overlapId: [7] },
      ],
    },
    'I18NRESOURCE 7, overlapId: leads back to itself',
  ],
])('refuses %s', (_, tables, fault) => {
  expect(findFaults(tables as SourceTables)).toContainEqual(expect.stringContaining(fault));
});

it('speaks English throughout, with the same placeholders', () => {
  const inLayouts = new Set(layoutTexts());
  expect([...english.missing].filter((text) => !inLayouts.has(text))).toEqual([]);
  const marks = (text: string) => text.match(/\$\{\w+\}|\{\w+\}|\[[\w-]+\]/g)?.sort() ?? [];
  const changed = Object.entries(languages[0].words).filter(([zh, en]) => `${marks(zh)}` !== `${marks(en)}`);
  expect(changed).toEqual([]);
});

it('has English for the texts of layouts', () => {
  expect(layoutTexts().filter((text) => english.missing.has(text))).toEqual([]);
  // No language pack knows a text that code puts together.
  expect(layoutSources().flatMap((source) => source.match(/`[^`\n]*\p{Script=Han}[^`\n]*`/gu) ?? [])).toEqual([]);
});

it('has a picture for every item', () => {
  const icons = content.ITEMRESOURCE?.flatMap(({ iconBag }) => iconBag ?? []) ?? [];
  expect(icons.filter((icon) => !(`art/res/zk_icon/${icon}` in everything.files))).toEqual([]);
});

it('keeps what joins several values in one text', () => {
  const { content: posts } = CfgManager.getConfigMap('CONFIGVALUE')[101419] ?? {};
  expect(posts).toBe('1_Leader,2_Deputy,3_Elder,4_Member');
});

it('has all that the code asks for', () => {
  // Some code takes texts of both; from 20000 on they are the launcher's.
  const launcherTexts = Object.fromEntries(
    Object.entries(LangControl.zh_i18_Cfg).filter(([id]) => Number(id) >= 20_000),
  );
  const tables = {
    notice: CfgManager.getConfigMap('I18NRESOURCE'),
    value: CfgManager.getConfigMap('CONFIGVALUE'),
    function: CfgManager.getConfigMap('BUTTONSORTRESOURCE'),
    sound: CfgManager.getConfigMap('SOUNDEVENTRESOURCE'),
    text: { ...launcherTexts, ...Lan.txtDic },
  };
  const used = ['src', 'screens'].flatMap(usedIds);
  expect(used.length).toBeGreaterThan(50);
  const missing = used
    .filter(({ kind, id }) => !tables[kind][id])
    .map(({ kind, id, file }) => `${kind} ${id}: ${file}`);
  expect([...new Set(missing)].sort()).toEqual([]);

  const isJson = (text = '') => ['[', '{'].includes(text[0]);
  const misread = used.filter(
    ({ reader, id }) => /^get(Array|Obj)$/.test(reader) && !isJson(tables.value[id]?.content),
  );
  expect(misread).toEqual([]);
});
