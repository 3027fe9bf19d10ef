/*
 * Checks how a path turns into a versioned name, a texture or an address, and how the engine
 * behaves once EngineSetup.init has wired it to the game. The first half calls Global directly
 * against a tiny file table; the second runs init and then goes through engine objects such as
 * URL, Loader and WebSocketClient. All of this is static state shared between tests, so snapshots
 * are written back before or after each one. Whatever lies outside the snapshots is put back by
 * hand.
 */
import { Browser, Loader, Texture, URL } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { App, EngineSetup, Global, Params, settings } from './index';

const FONTS = 'art/res/hwResource/en/ArtFont/';
/**
 * A shallow copy of the static data fields, taken before a test has changed them; static methods
 * are not enumerable and stay out of it.
 */
const fresh = { ...Global };
const freshBrowser = { ...Browser };

beforeEach(() => {
  Object.assign(Global, fresh);
  // Has to follow the assignment above, which would overwrite the table. Its keys are in lower
  // case because look-ups lower the path first, so "res/A.png" finds "a.png".
  Global.verUrls = {
    res: { 'a.png': '123456', 'b.etc': '222222', 'c_mix.png': '333333', 'd.pvr': '4444' },
    art: { res: { hwresource: { en: { artfont: { title: { 't.png': '777777' } } } } } },
  };
  quiet('log', 'error');
});

afterEach(() => {
  Object.assign(Browser, freshBrowser);
  URL.formatter = URL.customFormat = null;
  URL.basePath = '';
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('a file of the version', () => {
  // "constructor" must not be found on Object's prototype. "res/a.png?1" keeps its name because of
  // the query, yet no entry is called "a.png?1". "other_1234.png" passes by its digits alone,
  // without an entry.
  it.each([
    ['res/A.png', 'res/A_123456.png', true],
    ['res/constructor', 'res/constructor', false],
    ['res/missing.png', 'res/missing.png', false],
    ['img/a.png', 'img/a.png', true],
    ['skins/x.png', 'skins/x.png', true],
    ['res/a.png?1', 'res/a.png?1', false],
    ['res/other_1234.png', 'res/other_1234.png', true],
    ['res/b.png', 'res/b_222222.png', true],
    ['title/t.png', 'title/t_777777.png', true],
    ['', '', false],
  ])('%s has the name %s and may load: %s', (path, name, isListed) => {
    // Lets "b.etc" stand for "res/b.png": the version 222222 comes from the compressed file while
    // the name keeps its ".png".
    Global.isSupportEtc = true;
    // "title" is no folder at the top of the table, so the search goes on in the ArtFont folder of
    // this language.
    vi.spyOn(Params, 'Language', 'get').mockReturnValue('en');
    expect(Global.getRealLoadUrl(path)).toBe(name);
    expect(Global.checkInFileList(path)).toBe(isListed);
  });

  it('counts as there while no table is read', () => {
    Global.verUrls = null;
    expect(Global.checkInFileList('res/missing.png')).toBe(true);
  });

  // Candidates are tried with .pvr before .etc, and one without a version is passed over:
  // "res/b.jpg" has no "b.pvr", so "b.etc" wins. The font pack does not list "title/t.png", but
  // the table has it under the pack's folder, which is enough; "title/u.png" is in neither.
  it.each([
    [{ isSupportPvr: true }, 'res/d.png', 'res/d.pvr'],
    [{ isSupportPvr: true, isSupportEtc: true }, 'res/b.jpg', 'res/b.etc'],
    [{ isSupportEtc: true }, 'res/a.png', 'res/a.png'],
    [{}, 'res/b.png', 'res/b.png'],
    [{ artResPacks: { curKey: 'en/', 'res/x.png': 1 } }, 'res/x.png', 'en/res/x.png'],
    [{ artFontResPacks: { curKey: FONTS } }, 'title/t.png', `${FONTS}title/t.png`],
    [{ artFontResPacks: { curKey: FONTS } }, 'title/u.png', 'title/u.png'],
  ])('with %j the picture of %s is %s', (switches, path, expected) => {
    Object.assign(Global, switches);
    expect(Global.getTextureUrl(path)).toBe(expected);
  });

  // "_mix.png" is tried first, then the compressed kind. When neither has a version, the path
  // comes back as given.
  it.each([
    ['res/c.json', 'res/c_mix.png'],
    ['res/b.json', 'res/b.etc'],
    ['res/none.json', 'res/none.json'],
  ])('the mixed atlas %s comes from %s', (path, expected) => {
    Global.isSupportAtlasMix = Global.isSupportEtc = true;
    expect(Global.getAtlasTextureUrl(path)).toBe(expected);
  });
});

describe('the engine after its set-up', () => {
  const posted: string[] = [];

  beforeEach(() => {
    // The array is shared by the tests of this group, so it is emptied in place.
    posted.length = 0;
    Object.assign(Params, { gamePlat: 'Morvik', SERVER: 1, userAccount: '' });
  });

  it('finds files on their CDN, pictures of the page in its version', () => {
    EngineSetup.init();
    URL.customFormat = Global.getRealLoadUrl;
    URL.basePath = '/cdn/';
    // Stubbed after init, so the page version has to be read when an address is formed. Only
    // "img/x.png" gets it; a path with its own query keeps that one.
    vi.stubGlobal('pageVer', 77);
    const addresses = ['res/a.png', 'img/x.png', 'img/x.png?1', '/abs.png', 'http://h/x.png', 'a.b.png', ''];
    // biome-ignore format: a table
    expect(addresses.map((path) => URL.formatURL(path))).toEqual([
      '/cdn/res/a_123456.png', '/cdn/img/x.png?77', '/cdn/img/x.png?1', '/abs.png', 'http://h/x.png', 'a.b.png',
      'null path',
    ]);
    // On a mini-game the same picture goes without the page version.
    Browser.onMiniGame = true;
    expect(URL.formatURL('img/x.png')).toBe('/cdn/img/x.png');
  });

  // The scheme counts only at the start of the address, so "https:" inside a query still gives ws.
  // A native shell gives ws even from https, and a mini-game wss even from http.
  it.each([
    ['http://h/?next=https:', {}, 'ws://game.x:81'],
    ['https://h/', {}, 'wss://game.x:81'],
    ['https://h/', { native: {} }, 'ws://game.x:81'],
    ['http://h/', { onMiniGame: true }, 'wss://game.x:81'],
  ])('connects from %s with %j to %s', async (href, browser, expected) => {
    vi.stubGlobal('location', { href });
    Object.assign(Browser, browser);
    EngineSetup.init();
    const { WebSocketClient } = await import('engine');
    expect(WebSocketClient.addressOf('game.x', '81')).toBe(expected);
    Object.assign(App, { isIpv6: false, ipv4Ip: '1.2.3.4' });
    expect(WebSocketClient.addressOf('game.x', 81)).toContain('//1.2.3.4:81');
    Object.assign(App, { isIpv6: true, ipv4Ip: null });
  });

  it('reports the same page error ten times, and anew once the game starts', async () => {
    const { transport } = await import('engine');
    const request = vi.spyOn(transport, 'request').mockImplementation(async (_address, { data }) => {
      posted.push(String(data));
    });
    EngineSetup.init();
    // Twelve equal errors give ten reports, the last numbered 10, with the token's value masked. A
    // second init starts the count again at 1.
    for (let i = 0; i < 12; i++) EngineSetup.onPageError('broken token=abc', 1, 2, undefined);
    expect(posted).toHaveLength(10);
    expect(posted[9]).toBe('error=error=broken token=*** line:1col2--errNum=10');
    EngineSetup.init();
    EngineSetup.onPageError('broken token=abc', 1, 2, undefined);
    expect(posted.at(-1)).toMatch(/errNum=1$/);
    expect(request.mock.lastCall?.[0]).toBe('/tavrin_client');
  });

  it('reports nothing from internal pages', async () => {
    const { transport } = await import('engine');
    const request = vi.spyOn(transport, 'request').mockResolvedValue('');
    const alert = vi.fn();
    vi.stubGlobal('alert', alert);
    settings.internalPrefix = '//10.0.';
    vi.stubGlobal('location', { href: 'http://10.0.0.7/index.html' });
    EngineSetup.init();
    EngineSetup.onPageError('broken');
    expect([request.mock.calls.length, alert.mock.calls.length]).toEqual([0, 1]);
    // The prefix stands in the query here, not at the host, so the page does not count as
    // internal.
    vi.stubGlobal('location', { href: 'http://h/?from=//10.0.' });
    EngineSetup.init();
    expect(EngineSetup.isNei).toBe(false);
    settings.internalPrefix = '';
  });

  it('frees the writing of the language before', () => {
    EngineSetup.init();
    const texture = Texture.create({ width: 1, height: 1 } as any, 0, 0, 1, 1);
    Object.assign(Loader.loadedMap, { 'res/t.png': texture, 'res/u.png': {} });
    // The pack's keys tell which loaded files go: "res/t.png" is listed and its texture is
    // unloaded, while "res/u.png" stays.
    Global.artFontResPacks = { curKey: 'en/', 'res/t.png': 1 };
    Loader.clearLangArtFontRes();
    expect(Object.keys(Loader.loadedMap)).toEqual(['res/u.png']);
    expect(texture.loaded).toBe(false);
  });
});
