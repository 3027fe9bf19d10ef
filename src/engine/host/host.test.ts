/*
 * Checks how the host layer recognises its host, keeps time and stores texts, using plain objects
 * in place of real hosts. `Browser` and `LocalStorage` hold their state in static fields, so what
 * one test sets would reach the next; a hook after each test puts the host flags and the store
 * back.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { timer } from '../core/Timer';
import { Browser } from './Browser';
import { LocalStorage } from './LocalStorage';
import type { NativeRuntime } from './NativeRuntime';

const shell = { defaultFont: 'shell font' } as NativeRuntime;
const detect = (userAgent: string, more = {}) => Browser.detect({ navigator: { userAgent } as Navigator, ...more });

afterEach(() => {
  // An empty user agent with no other globals turns each host flag off and sets `native` to null.
  detect('');
  Browser.isPc = false;
  LocalStorage.store = null;
});

test.each([
  ['a page', 'Mozilla/5.0 (Windows NT 10.0)', {}, '', 'a.mp3', 'FZZhunYuan-M02S'],
  ['WeChat', 'iPhone MiniGame', {}, 'onMiniGame', 'a.mp3', 'FZZhunYuan-M02S'],
  ['QQ', 'Android MiniGame', { qq: {} }, 'onMiniGame onQQMiniGame', 'a.mp3', 'FZCuYuan-M03S'],
  ['Alipay', 'AlipayMiniGame', {}, 'onAlipayMiniGame', 'a.mp3', 'Microsoft YaHei'],
  ['ByteDance', 'Toutiao MiniGame', {}, 'ttMiniGame', 'a.mp3', 'Microsoft YaHei'],
  ['vivo', 'Android', { qg: {} }, 'onVVMiniGame', 'a.mp3', 'FZZhunYuan-M02S'],
  ['the phone app', 'Android', { nativeRuntime: shell }, '', 'a.ogg', 'shell font'],
])('in %s flags, sound files and fonts fit the host', (_name, agent, globals, flags, sound, font) => {
  detect(agent, globals);
  const names = ['onMiniGame', 'onQQMiniGame', 'onAlipayMiniGame', 'ttMiniGame', 'onVVMiniGame'] as const;
  // The names come out in the order of this list, so a row with two flags has to give them in that
  // order.
  expect(names.filter((name) => Browser[name]).join(' ')).toBe(flags);
  expect(Browser.antiMiniGame).toBe(flags !== '');
  expect(Browser.CheckSound('a.mp3')).toBe(sound);
  expect(Browser.CheckFont('FZZhunYuan-M02S')).toBe(font);
});

test('the clock of timers goes on when that of the device is set back', () => {
  const device = vi.spyOn(Date, 'now');
  const due = vi.fn();
  // The step back by 4,000,000 is added to later readings: 5,000,999 counts as 9,000,999, one
  // short of due, and 5,001,000 as 9,001,000.
  const calls = [9_000_000, 5_000_000, 5_000_999, 5_001_000].map((time) => {
    device.mockReturnValue(time);
    timer.update();
    if (time === 9_000_000) timer.once(1000, null, due);
    return due.mock.calls.length;
  });
  // Comes before the check, so that a failure doesn't leave the clock mocked.
  device.mockRestore();
  expect(calls).toEqual([0, 0, 0, 1]);
});

test('storage that is full or blocked still answers with the last value', () => {
  const kept = new Map([['old', 'kept']]);
  LocalStorage.store = {
    getItem: (key) => kept.get(key) ?? null,
    setItem() {
      throw new Error('full');
    },
    removeItem: (key) => kept.delete(key),
  };
  // The store throws and still holds "kept", so the new text must win over it when read.
  LocalStorage.setItem('old', 'new');
  expect(LocalStorage.getItem('old')).toBe('new');
  // Has to clear both places, or the older "kept" would show again.
  LocalStorage.removeItem('old');
  expect(LocalStorage.getItem('old')).toBeNull();
});

test.each([
  [null, true, true],
  ['', true, true],
  ['1', false, true],
  ['0', true, false],
  ['true', true, false],
])('the stored text %s with default %s reads as %s', (text, byDefault, flag) => {
  // Texts kept in memory outlast the hook, so the row without a text needs this removal.
  LocalStorage.removeItem('flag');
  if (text !== null) LocalStorage.setItem('flag', text);
  expect(LocalStorage.getItemBoolean('flag', byDefault)).toBe(flag);
});

test('JSON that cannot be read gives null', () => {
  LocalStorage.setItem('record', '{broken');
  expect(LocalStorage.getJSON('record')).toBeNull();
  LocalStorage.setJSON('record', { a: [1] });
  expect(LocalStorage.getJSON('record')).toEqual({ a: [1] });
});
