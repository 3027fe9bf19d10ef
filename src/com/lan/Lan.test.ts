import { Params } from 'app';
import { type Handler, loader } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { Lan } from './Lan';
import { LangType } from './LangType';
import { LanUtil } from './LanUtil';

const speak = (language: string) => vi.spyOn(Params, 'Language', 'get').mockReturnValue(language);
let warn: ReturnType<typeof vi.spyOn>;

beforeEach(() => {
  warn = quiet('warn');
  quiet('info');
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  Lan.txtDic = null;
});

describe('before the config bundle', () => {
  it.each([
    ['vn', 11421, 'Tải bảng cài đặt thất bại, mời thử làm mới Game'],
    ['zh_gb', 11421, '加载配置表失败,尝试刷新游戏'],
    ['kr', 11421, '11421'],
    ['en', 11420, '11420'],
    ['en', 12685, 'Failed to download version file: a.xml'],
  ])('%s says for %i "%s"', (language, id, text) => {
    speak(language);
    expect(Lan.getLan(id, ['a.xml'])).toBe(text);
    expect(warn).not.toHaveBeenCalled();
  });

  it('takes the bundle of the language', () => {
    for (const [language, name] of Object.entries({ zh: 'newCSV', '': 'newCSV', zh_tw: 'zh_tw_newCSV' })) {
      speak(language);
      expect(Lan.getCfgPath()).toBe(`bin/config/bytes/${name}.bytes`);
    }
  });
});

it.each([
  ['${a} and ${b}', ['x', 'y'], 'x and y'],
  ['${a} and ${b}', ['x'], 'x and '],
  ['${a} and ${b}', undefined, ' and '],
  ['${str1}${str0}', [1, 2], '21'],
  ['${a}, ${b}', ['$& ${b}', 0], '$& ${b}, 0'],
  ['[ff0000]${a}[-]', ['x'], "<font color='#ff0000'>x</font>"],
  ['', ['x'], ''],
])('fills "%s" with %j', (text, args, filled) => {
  Lan.txtDic = { 14268000108: text };
  expect(Lan.getLan(14268000108, args, true)).toBe(filled);
});

it('shows the id of a text that is missing, and warns', () => {
  Lan.txtDic = {};
  expect(Lan.getLan(5)).toBe('noLan5');
  expect(warn).toHaveBeenCalledTimes(1);
});

describe("a developer's page", () => {
  const developer = (file: string | undefined) => {
    Params.gamePlat = Params.plat_zh;
    vi.stubGlobal('location', { href: 'http://localhost:8080/?isClient', port: '8080' });
    vi.spyOn(loader, 'load').mockImplementation((_url, complete) => {
      (complete as Handler).runWith(file);
      return loader;
    });
    const done = vi.fn();
    Lan.initData(done);
    expect(done).toHaveBeenCalledTimes(1);
    useTables({}, { texts: { 100: 'of the bundle' } });
  };

  it('takes its texts from the file and tells of repeated ids', () => {
    const alert = vi.fn();
    vi.stubGlobal('alert', alert);
    developer('100=old\r\n\r\n100=a=b\n7=seven');
    expect([Lan.getLan(100), Lan.getLan(7)]).toEqual(['a=b', 'seven']);
    expect(alert).toHaveBeenCalledWith('resCodeWord.txt has repeat ID100  ');
  });

  it('takes those of the bundle when there is no file', () => {
    quiet();
    developer(undefined);
    expect(Lan.getLan(100)).toBe('of the bundle');
  });
});

it.each([
  ['en', 999, '999'],
  ['en', 9_999, '9.9K'],
  ['en', 2_000_000, '2M'],
  ['zh', 9_999, '9999'],
  ['zh', 15_000, '1.5万'],
  ['zh', 987_654_321, '9.87亿'],
  ['zh', -50_000, '-50000'],
  ['', 15_000, ''],
])('in %s %i is short for "%s"', (language, value, text) => {
  speak(language);
  Lan.txtDic = { 13254: '${n}K', 13255: '${n}M', 13260: '${n}万', 13261: '${n}亿' };
  expect(LanUtil.getTranNumber(value)).toBe(text);
});

it('writes quotients with the decimals asked for', () => {
  expect([LanUtil.getValue(15, 10, 2, true), LanUtil.getValue(15, 10, 2)]).toEqual(['1.50', '1.5']);
  expect([LanUtil.getValue(1999, 1000, 1), LanUtil.getValue(1999, 1000, 1, false, true)]).toEqual(['1.9', '2']);
  expect([-7_654_321, 999, 100_000].map(LanUtil.getCommaNumber)).toEqual(['-7,654,321', '999', '100,000']);
});

it('reads the names of areas once', () => {
  useTables({ CONFIGVALUE: [{ id: 86513, content: '{"GF": "Mainland"}' }] });
  expect(LangType.getAreaNameByPlat('GF')).toBe('Mainland');
  expect(LangType.getAreaNameByPlat1('constructor')).toBe('');
});
