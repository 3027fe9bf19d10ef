/*
 * Tests that the collected content is sound, that the checks refuse broken rows, and that features
 * can be merged as long as they agree. The content is collected once, when the module loads, and
 * several tests share it. Tests of this real content expect an empty list, so that a failure shows
 * the offending entries themselves. The checks and the search through code are tested with small
 * invented tables and with source files in a temporary folder.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { describe, expect, it, onTestFinished } from 'vitest';
import { products } from '../art/build/products';
import { Workers } from '../art/build/workers';
import type { Pictures } from '../art/declare';
import { mergePictures } from '../art/merge';
import { collectContent, collectTables, layoutSources, translate } from './build';
import { findFaults } from './check';
import { type Content, say } from './declare';
import { languages } from './languages';
import { merge } from './merge';
import { missingIds, missingPictures } from './missing';
import { choose, mapTexts } from './say';
import type { SourceTables } from './tables';
import { Translator } from './translate';
import { codeFiles } from './usedIds';

const content = collectContent();

it('has no faults', () => {
  expect(findFaults(collectTables())).toEqual([]);
});

// Each case has a title, the faulty tables and a part of the line that is expected. Links and
// rules are looked at only when the rows pass the table check, so the cases for them need known
// columns, values of the right type and a key in each row.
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
  [
    'a UI type that two functions have',
    {
      BUTTONSORTRESOURCE: [
        { id: 7, type: 6 },
        { id: 8, type: 6 },
      ],
    },
    'BUTTONSORTRESOURCE 8, type: 6 belongs to function 7',
  ],
  [
    'a list longer than the screen',
    { BUTTONSORTRESOURCE: [{ id: 7, type: 10, twoButton: Array(10).fill(7) }] },
    'BUTTONSORTRESOURCE 7, twoButton: more than 9',
  ],
])('refuses %s', (_, tables, fault) => {
  // A part of one line is enough, so a case may raise further faults. For the type '1' the whole
  // line goes on after "a whole number" with the 32 bits and the value that was found.
  expect(findFaults(tables as SourceTables)).toContainEqual(expect.stringContaining(fault));
});

describe('what a feature still has to bring', () => {
  const files = ['src', 'screens', 'world/features'].flatMap(codeFiles);

  it('has every text, notice, value, function and sound that code asks for', () => {
    expect(missingIds(content, files)).toEqual([]);
  });

  it('has every picture that code or a row names', () => {
    // The paths that the art build lists are what a named picture has to be among.
    const drawn = new Set(products(new Workers(), '').flatMap(({ paths }) => paths));
    // Files under world are not searched for picture names here; what their rows name comes in
    // through content.tables.
    const ofClient = files.filter((file) => !file.startsWith('world'));
    expect(missingPictures(drawn, content.tables, ofClient)).toEqual([]);
  });

  it('has English for every text of a row or a layout', () => {
    // The translator is picked by its place, so English has to stay the first of the languages.
    const english = new Translator(languages[0], content.words);
    // The result is not used. The run matters because it fills english.missing, which must be read
    // only afterwards.
    translate(content, english);
    expect([...english.missing]).toEqual([]);
    // No language pack knows a text that code puts together.
    expect(layoutSources().flatMap((source) => source.match(/`[^`\n]*\p{Script=Han}[^`\n]*`/gu) ?? [])).toEqual([]);
  });

  it('has the same placeholders in both languages', () => {
    // Words are pairs of Chinese and English already. Texts that carry their own English are added
    // to them by the callback below.
    const pairs = Object.entries(content.words);
    mapTexts(content, (text) =>
      choose(text, (chinese, english) => {
        // The pair is noted on the side, and the Chinese goes back as the text chosen; the outcome
        // of mapTexts itself is dropped.
        pairs.push([chinese, english]);
        return chinese;
      }),
    );
    // Sorting lets a translation move its placeholders, and String makes the lists comparable by
    // what they hold: '{b} [a]' and '[a] {b}' both give '[a],{b}'. A text without placeholders
    // gives 'undefined', which matches only another text without them.
    const marks = (text: string) => String(text.match(/\$\{\w+\}|\{\w+\}|\[[\w-]+\]/g)?.sort());
    expect(pairs.filter(([chinese, english]) => marks(chinese) !== marks(english))).toEqual([]);
  });

  it('finds ids behind constants, imports and helpers, and pictures by their paths', () => {
    const folder = mkdtempSync(join(tmpdir(), 'feature-'));
    // Registered before the first file is written, so the folder is removed even when an
    // expectation fails.
    onTestFinished(() => rmSync(folder, { recursive: true }));
    const user = join(folder, 'user.ts');
    writeFileSync(
      join(folder, 'ids.ts'),
      'export class Ids { static LIMIT = 4; } export const tips = { full: 5, spare: 6 };',
    );
    // The module is empty, and still need(row, 3) is expected to count as a request for notice 3.
    writeFileSync(join(folder, 'notices.ts'), '');
    // Each id is reached in another way: TITLE is 1 through a destructured list, tell hands 2 on
    // to showMsgI18, and tips.full and Ids.LIMIT are 5 and 4 in the other file. Nothing asks for
    // tips.spare, so notice 6 must not turn up in the result.
    writeFileSync(
      user,
      `import { Ids, tips } from './ids';
       import { need } from './notices';
       const [TITLE] = [1];
       const tell = (id) => ZkUtil.showMsgI18(id);
       Lan.getLan(TITLE); tell(2); need(row, 3); tell(tips.full);
       ConfigCfgObj.ins.getInteger(Ids.LIMIT); ConfigCfgObj.ins.getArray(7);
       load('skins/drawn.png', 'skins/lost.png', 'art/res/other/spark');`,
    );
    // Value 7 exists, but as the plain number 1, so getArray(7) still lacks a list or record. Item
    // 8 brings the icon "odd", which leads to a missing picture that no code mentions.
    const own = merge([['a', { values: { 7: 1 }, items: { 8: ['', 'odd', 1, ''] } }]]);
    const lines = [...missingIds(own, [user]), ...missingPictures(new Set(['skins/drawn.png']), own.tables, [user])];
    expect(lines.map((line) => line.split(' needs ')[1])).toEqual([
      'a list or record as value 7',
      'notice 2',
      'notice 3',
      'notice 5',
      'text 1',
      'value 4',
      'picture art/res/other/spark',
      'picture skins/lost.png',
      'picture art/res/zk_icon/odd.png',
    ]);
  });
});

describe('features side by side', () => {
  // On merging, the short form 1: 10 becomes the row with id 1 and content '10'. That is why it
  // can clash below with a full row of CONFIGVALUE that says '11'.
  const first: Content = { values: { 1: 10 }, texts: { 2: say('领取', 'Claim') }, words: { 开始: 'Start' } };

  it('may bring the same', () => {
    // The property names serve as the names of the features, and the messages about a difference
    // repeat them.
    const { tables } = merge(Object.entries({ first, second: first }));
    expect(tables.CONFIGVALUE).toEqual([{ id: 1, content: '10' }]);
  });

  it.each<[string, Content]>([
    ['CONFIGVALUE 1', { tables: { CONFIGVALUE: [{ id: 1, content: '11' }] } }],
    ['text 2', { texts: { 2: say('领取', 'Take') } }],
    ['word 开始', { words: { 开始: 'Begin' } }],
  ])('may not differ about %s', (what, second) => {
    expect(() => merge(Object.entries({ first, second }))).toThrow(`${what}: first and second differ`);
  });

  it('share an atlas, but no picture', () => {
    // All drawings share this one function, so two pictures named x can differ in nothing but
    // their width.
    const recipe = () => '';
    const drawing = (name: string, width: number): Pictures => ({
      atlases: { 'res/a': { [name]: [width, 1, recipe] } },
    });
    const { atlases } = mergePictures(Object.entries({ first: drawing('x', 1), second: drawing('y', 1) }));
    expect(Object.keys(atlases['res/a'])).toEqual(['x', 'y']);
    const clashing = Object.entries({ first: drawing('x', 1), second: drawing('x', 2) });
    expect(() => mergePictures(clashing)).toThrow('res/a/x: first and second differ');
  });

  it('translate a word each in their own way, also inside a longer text', () => {
    // The same Chinese carries two English wordings, so a lookup by the Chinese alone could not
    // tell them apart. As the word list is empty, the English has to come out of the text itself.
    // The language vn is expected to give that English too, while zh_tw keeps the Chinese.
    const text = `1_${say('领取', 'Claim')},2_${say('领取', 'Take')}`;
    const spoken = languages.map((language) => [language.code, new Translator(language, {}).translate(text)]);
    expect(Object.fromEntries(spoken)).toMatchObject({
      en: '1_Claim,2_Take',
      vn: '1_Claim,2_Take',
      zh_tw: '1_领取,2_领取',
    });
  });
});
