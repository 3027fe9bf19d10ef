/*
 * Compares the text tables of six languages with the Chinese one, which sets the ids, placeholders
 * and markup, and then checks what depends on the language: short numbers, picture paths and names
 * for new roles. `speak` replaces the getter of `Params.Language`, so a test can switch languages
 * in the middle.
 */
import { describe, expect, it, vi } from 'vitest';
import { LangControl } from '../LangControl';
import { Params } from '../Params';
import { formatNum } from '../panelParts/shortNumber';
import { type TextLanguage, textTable } from '.';

const languages: TextLanguage[] = ['zh', 'zh_gb', 'zh_tw', 'en', 'vn', 'td'];
const zh = textTable('zh');
/**
 * Keeps only the start of each tag, such as "<font", so attributes are not compared. Sorting
 * allows a translation to move its tags.
 */
const tagsOf = (text: string) => (text.match(/<\/?\w+/g) ?? []).sort();
const placeholdersOf = (text: string) => (text.match(/\$\{.*?\}/g) ?? []).sort();
const speak = (language: string) => vi.spyOn(Params, 'Language', 'get').mockReturnValue(language);

describe('the launcher texts', () => {
  it('cover every id that the launcher and the game may ask for', () => {
    // biome-ignore format: a table
    const runs = [
      [10000, 10093],
        [20000, 20061],
      [30001, 30006],
        [30011, 30016],
        [30021, 30026],
        [30031, 30040],
        [30051, 30056],
        [30061, 30092],
      [40001, 40035],
        [40037, 40037],
        [40041, 40051],
        [40054, 40071],
        [40074, 40096],
        [40150, 40161],
    ];
    // Both ends of a run belong to it. Number-like keys of an object come in ascending order, so
    // the runs have to ascend as well, and an id too many fails like a missing one.
    const ids = runs.flatMap(([from, to]) => Array.from({ length: to - from + 1 }, (_, i) => String(from + i)));
    expect(Object.keys(zh)).toEqual(ids);
  });

  it.each(languages)('say the same in %s: ids, placeholders, markup, empty rows', (language) => {
    const table = textTable(language);
    expect(Object.keys(table)).toEqual(Object.keys(zh));
    for (const [id, text] of Object.entries(table)) {
      const original = zh[Number(id)];
      // Soft checks go on after a failure, so one run names every wrong row.
      expect.soft(placeholdersOf(text), id).toEqual(placeholdersOf(original));
      expect.soft(tagsOf(text), id).toEqual(tagsOf(original));
      // Works both ways: these four rows have to be empty, and no other row may be.
      expect.soft(text === '', id).toBe(['30034', '30061', '30065', '30070'].includes(id));
    }
  });

  it('hold no Chinese for Vietnamese and Thai players but the thirteen rows left to it', () => {
    for (const language of ['vn', 'td'] as const) {
      const chinese = Object.entries(textTable(language)).filter(([, text]) => /\p{Script=Han}/u.test(text));
      expect(chinese).toHaveLength(13);
      expect(chinese.every(([id, text]) => text === zh[Number(id)])).toBe(true);
    }
  });

  it('fill their placeholders by number, whatever their order', () => {
    const ofRole = (language: string) => {
      speak(language);
      return LangControl.getI18(40012, [1, 'A']);
    };
    // English puts the second value first. There is no table for "jp", which falls back to
    // Chinese.
    expect([ofRole('zh'), ofRole('en'), ofRole('jp')]).toEqual(['第1个角色A', 'A of role 1', '第1个角色A']);
  });
});

// Digits are cut off, not rounded: 234567 is 23.4567 times ten thousand and reads 23.45.
it.each([
  ['zh', 234567, '23.45万'],
  ['zh_tw', 12345, '1.23萬'],
  ['zh_tw', 3.5e12, '3.5兆'],
  ['en', 234567, '234.56 Thousand'],
  ['vn', 1234, '1.23k'],
  ['td', 1234, '1.23K'],
])('in %s a score of %d reads %s', (language, score, text) => {
  speak(language);
  expect(formatNum(score)).toBe(text);
});

// `dezarBg1.jpg` has no localized copy and keeps its path even in Vietnamese.
it.each([
  ['zh', 'img/bg.jpg', 'img/bg.jpg'],
  ['vn', 'img/bg.jpg', 'img/hwResource/vn/bg.jpg'],
  ['zh_gb', 'img/zcomicview10.png', 'img/hwResource/zh_gb/zcomicview10.png'],
  ['vn', 'img/dezarBg1.jpg', 'img/dezarBg1.jpg'],
  ['vn', 'zk_login/skins_comp_btn_2.png', 'img/hwResource/vn/ArtFont/zk_login/skins_comp_btn_2.png'],
])('in %s the picture %s comes from %s', (language, path, expected) => {
  speak(language);
  expect(LangControl.getImgPath(path)).toBe(expected);
  expect(Object.keys(LangControl.res_Cfg)).toHaveLength(43);
});

it('names a new role in two parts that fit the name field', () => {
  // Just below 1, so the last entry of each list is drawn.
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  expect(Params.getRandomName(true)).toBe(`百里杰`);
  expect(Params.getRandomName(false, false)).toBe('彤');
  const { firstNames, boyNames, girlNames } = LangControl.zh_Names;
  const longest = (names: readonly string[]) => Math.max(...names.map((name) => name.length));
  // Adds the longest family name to the longest given name, the worst case that a draw can
  // produce.
  expect(longest(firstNames) + longest([...boyNames, ...girlNames])).toBeLessThanOrEqual(5);
});
