/*
 * Checks what Params derives from edition, server, phone and page, and how LangControl picks and
 * fills its texts and pictures. Inputs are set as plain static fields, Browser flags or stubbed
 * globals, and the getters then work out the answer when read. Several of them keep what they
 * found in static fields, so those fields are reset before each test. Browser, the stored language
 * and the stubs are undone afterwards.
 */
import { Browser, LocalStorage, stage } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { App, LangControl, Params, page } from './index';

/**
 * Holds data fields only, private ones included, since class accessors are not enumerable. Writing
 * it back therefore runs no setter and sends no payment event.
 */
const fresh = { ...Params };
const freshBrowser = { ...Browser };

beforeEach(() => {
  // The phone's description is kept after the first reading; null makes the next test read its own
  // stub.
  Object.assign(Params, fresh, { s_deviceInfo: null });
  quiet('log');
  quiet('info');
});

afterEach(() => {
  Object.assign(Browser, freshBrowser);
  // A stored language goes before the phone's, so one left behind would decide the cases that
  // store none.
  LocalStorage.removeItem('language_key');
  App.androidNotchStatus = -1;
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('the language', () => {
  // The main edition ignores both sources. Overseas "zh" turns into "zh_gb" when read. The stored
  // "zh_tw" is no language of lorathai, which falls back to "vn" without asking the phone, and a
  // supported stored "en" beats a Chinese phone.
  it.each([
    ['global', null, undefined, 'en'],
    ['Morvik', 'en', 'en-US', 'zh'],
    ['taiwan', 'zh', undefined, 'zh_gb'],
    ['taiwan', null, 'zh_TW_#Hant', 'zh_tw'],
    ['global', null, 'zh-Hant-TW', 'zh_tw'],
    ['global', null, 'zh_CN', 'zh_gb'],
    ['taiwan', null, 'en-US', 'en'],
    ['lorathai', null, 'vi-VN', 'vn'],
    ['lorathai', 'zh_tw', 'en-US', 'vn'],
    ['global', 'en', 'zh-CN', 'en'],
  ])('of edition %s, stored %j, phone %j is %s', (edition, stored, phone, expected) => {
    Params.gamePlat = edition;
    // Without this, initSystemLanguage returns before it looks at anything.
    Params.sdkInit = true;
    if (stored) LocalStorage.setItem('language_key', stored);
    if (phone) vi.stubGlobal('systemLanguage', phone);
    Params.initSystemLanguage();
    expect(Params.Language).toBe(expected);
  });

  it('waits for the SDK', () => {
    Params._language = 'en';
    Params.initSystemLanguage();
    expect(Params._language).toBe('en');
  });
});

// The main edition accepts each audit server, overseas editions only the first, 90001. A developer
// value above 0 overrides the server both ways: 2 denies on 90001, 1 affirms on server 1.
it.each([
  ['Morvik', 90003, 0, true],
  ['Morvik', 1, 0, false],
  ['global', 90003, 0, false],
  ['global', 90001, 0, true],
  ['global', 90001, 2, false],
  ['global', 1, 1, true],
])(
  'edition %s on server %i with the developer value %i is under review: %s',
  (gamePlat, SERVER, debugAuditing, expected) => {
    Object.assign(Params, { gamePlat, SERVER, debugAuditing });
    expect(Params.isAuditing).toBe(expected);
  },
);

it('tells of a changed payment switch only', () => {
  const changed = vi.fn();
  stage.on('PAY_SWITCH_CHANGE', null, changed);
  // The switch starts at 1, so this changes nothing and sends no event; the 0 after it sends the
  // one that is counted.
  Params.m_paySwitch = 1;
  Params.m_paySwitch = 0;
  expect(changed).toHaveBeenCalledTimes(1);
  Params.m_paySwitch = 1;
  // Stops payment although the switch itself is at 1 again.
  Params.StoragePayType = true;
  expect(Params.m_paySwitch).toBe(0);
});

describe('the notch', () => {
  const phone = (phonemodel: string) => ({ deviceInfo: JSON.stringify({ phonemodel }) }) as any;

  // The same model has a notch at 2280 to 1080, a ratio of 2.11, and none at 2200 to 1080, or
  // 2.04. In a mini-game a top inset of 20 is raised to 44, 59 is taken as it is, and 0 means no
  // notch.
  it.each([
    ['a desktop page', {}, {}, 0],
    ['a phone page', { isMobile: true }, {}, 46],
    ['a tall app', { native: phone('PACM00'), clientWidth: 1080, clientHeight: 2280 }, {}, 46],
    ['the same phone with a bar on screen', { native: phone('PACM00'), clientWidth: 1080, clientHeight: 2200 }, {}, 0],
    ['an unfolded phone', { native: phone('PEUM00'), clientWidth: 1000, clientHeight: 1100, isMobile: true }, {}, 0],
    ['a mini-game with a bar', { onMiniGame: true }, { safeArea: { top: 20 } }, 44],
    ['a mini-game with a notch', { onMiniGame: true }, { safeArea: { top: 59 } }, 59],
    ['a mini-game without either', { onMiniGame: true }, { safeArea: { top: 0 } }, 0],
    ['a mini-game that tells its status bar', { onMiniGame: true }, { statusBarHeight: 64 }, 64],
  ])('of %s', (_name, browser, system, height) => {
    Object.assign(Browser, browser);
    vi.stubGlobal('wx', { getSystemInfoSync: () => system });
    expect(Params.LiuHai_ADD_HEIGHT).toBe(height);
  });

  it('keeps its height when given none', () => {
    // A desktop page would give 0 whatever height is set.
    Browser.isMobile = true;
    Params.LiuHai_ADD_HEIGHT = 50;
    Params.LiuHai_ADD_HEIGHT = 0;
    Params.LiuHai_ADD_HEIGHT = Number.NaN;
    expect(Params.LiuHai_ADD_HEIGHT).toBe(50);
  });
});

// Seven digits are a version and are dropped from both the skin's name and the path asked for. The
// five in "c_12345.png" belong to the name, so "c.png" finds nothing. The number 12 among the gids
// matches the text "12".
it('replaces the skins of a channel, whatever their version', () => {
  page.skins = {
    other: { gids: [1], pics: ['skins/other/a_7654321.png'] },
    own: { gids: ['9', 12], pics: ['skins/own/a_7654321.png', 'skins/own/wai/b_1234567.JPG', 'skins/own/c_12345.png'] },
  };
  Params.initReplace('12');
  expect(['a_1111111.png', 'a.png', 'b.JPG', 'c.png', 'c_12345.png'].map(Params.getReplaceUrl)).toEqual([
    'skins/own/a_7654321.png',
    'skins/own/a_7654321.png',
    'b.JPG',
    'c.png',
    'skins/own/c_12345.png',
  ]);
  // Set after initReplace, so the flag is read when a path is asked for; until then skins in the
  // "wai" folder are passed over.
  vi.stubGlobal('isHwWai', true);
  expect(Params.getReplaceUrl('b.JPG')).toBe('skins/own/wai/b_1234567.JPG');
  expect(page.skins).toBeNull();
});

describe('a launcher text', () => {
  beforeEach(() => {
    // Makes the language "zh", so that the mocked table below is the one read.
    Params.gamePlat = 'Morvik';
    vi.spyOn(LangControl, 'zh_i18_Cfg', 'get').mockReturnValue({
      1: '[ff0000]a[-]b[00ff00]c[-]',
      2: '[x] ${str0} ${str1} ${str}',
      3: '${str1}${str0}',
    });
  });

  // "$&" goes in literally, and a value that looks like a placeholder is not filled again. A
  // missing value stops all later filling, whereas 2.5, being no whole number, leaves only its own
  // placeholder. Without a closing "[-]", "[x]" is no colour mark.
  it.each([
    [1, undefined, "<font color='#ff0000'>a</font>b<font color='#00ff00'>c</font>"],
    [2, undefined, '[x] ${str0} ${str1} ${str}'],
    [2, ['$&', 3, 'z'], '[x] $& 3 z'],
    [2, { 0: 'a' }, '[x] a ${str1} ${str}'],
    [2, [2.5, 'b', 'c'], '[x] ${str0} b c'],
    [3, ['a', '${str0}'], '${str0}a'],
    [9, undefined, undefined],
  ])('%i with %j', (id, values, text) => {
    expect(LangControl.getI18(id, values)).toBe(text);
  });
});

// A path under "img/" has the language folder put inside it; others go below ArtFont. Pictures not
// listed, and all those for "zh", keep their path.
it.each([
  ['zh', 'img/a.png', 'img/a.png'],
  ['zh_tw', 'img/a.png', 'img/hwResource/zh_tw/a.png'],
  ['zh_tw', 'res/b.png', 'img/hwResource/zh_tw/ArtFont/res/b.png'],
  ['zh_tw', 'img/other.png', 'img/other.png'],
])('the picture for %s of %s is %s', (language, path, expected) => {
  vi.spyOn(Params, 'Language', 'get').mockReturnValue(language);
  LangControl.res_Cfg = { 'img/a.png': true, 'res/b.png': true };
  expect(LangControl.getImgPath(path)).toBe(expected);
});
