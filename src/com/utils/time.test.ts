import { EngineSetup, Params } from 'app';
import { UserObj } from 'com/game/model/UserObj';
import { Lan } from 'com/lan/Lan';
import { Browser } from 'engine';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { TimeUtil } from './TimeUtil';
import { ToolKit } from './ToolKit';

const hour = 3600;
const day = 24 * hour;
/** An instant by the server's clock. */
const at = (text: string) => Date.parse(`${text.replace(' ', 'T')}+08:00`);
const fieldsOf = ({ year, month, day, weekday, hour, minute, second, millisecond } = ToolKit.getServerDate()) =>
  [year, month, day, weekday, hour, minute, second, millisecond].join(' ');

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'] });
  // Cases need not follow each other in time.
  vi.spyOn(Browser, 'now').mockImplementation(() => Date.now());
  // Every text shows its id and its arguments: "12838(5,2)".
  vi.spyOn(Lan, 'getLan').mockImplementation((id, args) => `<${id}${args ? `(${args})` : ''}>`);
});
afterEach(() => {
  ToolKit.serverSyn = 0;
  ToolKit.clientSyn = 0;
  vi.useRealTimers();
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('runs on from the last heartbeat answer, and on the device clock before the first', () => {
  vi.setSystemTime(5_000_500);
  expect([ToolKit.getServerTime(), ToolKit.getServerTimeMS()]).toEqual([5000, 5_000_500]);
  ToolKit.serverSyn = 1000;
  ToolKit.clientSyn = 5000;
  vi.setSystemTime(5_000_999);
  expect([ToolKit.getServerTime(), ToolKit.getServerTimeMS()]).toEqual([1000, 1_000_999]);
  vi.setSystemTime(5_001_000);
  expect([ToolKit.getServerTime(), ToolKit.getServerTimeMS()]).toEqual([1001, 1_001_000]);
});

describe.each([
  ['America/New_York', '1969-12-31 19:00:00'],
  ['Asia/Tokyo', '1970-01-01 09:00:00'],
  ['UTC', '1970-01-01 00:00:00'],
])('on a device in %s', (zone, epoch) => {
  beforeEach(() => {
    vi.stubEnv('TZ', zone);
  });

  it('shows dates for people on the device clock', () => {
    expect(TimeUtil.starmpToChinese(0, 1)).toBe(epoch);
  });

  it('counts days by the server clock', () => {
    expect(fieldsOf(ToolKit.getServerDateByTimeMS(0))).toBe('1970 1 1 4 8 0 0 0');
    // The night in which New York's clocks skip an hour.
    vi.setSystemTime(at('2026-03-08 23:59:59'));
    expect(fieldsOf()).toBe('2026 3 8 0 23 59 59 0');
    expect(ToolKit.getServerDate()).toMatchObject({ weekdayFromMonday: 7, weekdayFromSunday: 1 });
    expect([ToolKit.getTodayRemainTimeSec(), ToolKit.getTomorrowZeroCTStr()]).toEqual([1, '00:00:01']);
    expect(fieldsOf(ToolKit.getDayOfThisWeek(1))).toBe('2026 3 2 1 0 0 0 0');
    expect(TimeUtil.getTodayForNow(4, 5, 6)).toBe(at('2026-03-08 04:05:06'));

    vi.setSystemTime(at('2026-03-09 00:00:00') + 7);
    expect([ToolKit.getTodayRemainTimeSec(), TimeUtil.getTomorrowZeroCTStr()]).toEqual([day, day]);
    expect(fieldsOf(ToolKit.getDayOfThisWeek(7))).toBe('2026 3 15 0 0 0 0 0');
    expect(TimeUtil.getTodayZero()).toBe(Date.now());
  });
});

it.each([
  // One minute past a day, an hour, the last minute of an hour, and nothing.
  [1, ['25:01:01', '24:00:00', '00:59:59', '00:00:00']],
  [2, ['<12827(1)>', '<12827(1)>', '<11729(59)>', '<12829>']],
  [3, ['<12827(1)><12828(1)><11729(1)><11088(1)>', '<12827(1)><11088(0)>', '<11729(59)><11088(59)>', '<11088(0)>']],
  [4, ['<12836(1,1)>', '<12836(0,1)>', '<11729(59)>', '<12829>']],
  [5, ['<12827(1)><12828(1)>', '<12827(1)><12828(1)>', '00:59:59', '00:00:00']],
  [6, ['<13053(1)>', '<13053(1)>', '<13055(59)>', '<13056(0)>']],
  [7, ['<12828(25)><13119(1)>', '<12828(24)>', '<13119(59)>', '']],
  [8, ['25:01:01', '24:00:00', '00:59:59', '00:00:00']],
  [10, ['<12827(1)><12828(1)><11729(1)>', '<12827(1)><12828(0)><11729(0)>', '00:59:59', '00:00:00']],
  [11, ['<12827(1)><12828(1)>', '<12827(1)><12828(0)>', '00:59:59', '00:00:00']],
  [12, ['<12827(1)>01:01:01', '<12827(1)>00:00:00', '00:59:59', '00:00:00']],
  [13, ['<12827(1)><12828(1)>', '<12827(1)><12828(0)>', '00:59:59', '00:00:00']],
  [14, ['25:01:01', '24:00:00', '59:59', '00:00']],
  [15, ['', '', '', '']],
])('writes durations in mode %i', (mode, texts) => {
  expect([day + hour + 61, day, hour - 1, 0].map((seconds) => ToolKit.timerFormat(seconds, mode))).toEqual(texts);
});

it('writes durations that are over, odd or coloured', () => {
  expect([-5, Number.NaN, Number.POSITIVE_INFINITY].map((time) => ToolKit.timerFormat(time))).toEqual(
    Array(3).fill('00:00:00'),
  );
  expect([ToolKit.timerFormat(2 * hour + 60, 4), ToolKit.timerFormat(1.2, 6)]).toEqual(['<12838(1,2)>', '<13056(2)>']);
  expect([ToolKit.formatWithHHMMSS(-5), TimeUtil.formatTimeSec1(day + hour + 61)]).toEqual(['00:00:00', '01:01:01']);
  const colorOf = (seconds: number, mode: number) => /#\w{6}/.exec(ToolKit.timerFormat(seconds, mode, 2))?.[0];
  expect([colorOf(7201, 13), colorOf(7200, 13), colorOf(7200, 100)]).toEqual(['#57EA57', '#DE2524', '#FF5353']);
});

it('writes dates of the server', () => {
  const time = at('2026-03-08 04:05:06') + 7;
  expect([1, 2, 3, 4, 5, 6, 9].map((mode) => ToolKit.timeFormat2(time, mode))).toEqual([
    '<12842(3,8,4,5,2026)>',
    '<12841(3,8,04,2026,05)>',
    '04:05:06',
    '04:05',
    '<12846(8,3)>',
    '<12845(8,04,3,05)>',
    '<12842(3,8,4,5,2026)>',
  ]);
  expect(ToolKit.timeFormat3(time)).toBe('<12843(5,6,7,4)>');
  const plat = vi.spyOn(Params, 'gamePlat', 'get');
  const suffixes = [Params.plat_global, Params.plat_tw, 'Morvik'].map((name) => {
    plat.mockReturnValue(name);
    return [ToolKit.addUTCStr(), ToolKit.addUTCStr(true, false)];
  });
  expect(suffixes).toEqual([
    [' UTC ', 'UTC&nbsp;'],
    ['', ''],
    ['', ''],
  ]);
});

it('writes dates of the device', () => {
  const time = new Date(2026, 2, 8, 4, 5, 6).getTime();
  expect([0, 1, 2, 3, 4, 5, 6, 7, 8].map((mode) => TimeUtil.starmpToChinese(time, mode))).toEqual([
    '<12819(03,08,04,05,06,2026)>',
    '2026-03-08 04:05:06',
    '<12820(05,06,04)>',
    '04:05:06',
    '<12821(08,03)>',
    '03/08',
    '05:06',
    '04:05',
    undefined,
  ]);
});

it.each([
  [366 * day, '1<12822>'],
  [365 * day, '11<12823>'],
  [32 * day, '1<12823>'],
  [31 * day, '31<12824>'],
  [13 * hour, '1<12824>'],
  [11 * hour, undefined],
  [-hour, undefined],
])('tells how long ago %i seconds before noon were', (ago, text) => {
  const noon = at('2026-03-08 12:00:00');
  expect(TimeUtil.compareTwoTimes(noon - ago * 1000, noon)).toBe(text);
});

it('knows what lies between two instants', () => {
  expect([TimeUtil.inBetweenTime(5, 9, 5), TimeUtil.inBetweenTime(10, 5, 9), TimeUtil.inBetweenTime(5, 5)]).toEqual([
    true,
    false,
    false,
  ]);
});

it('draws 60 frames where the host can', () => {
  expect([TimeUtil.getGameFrameRate(), TimeUtil.getFrameDetal()]).toEqual([30, 33]);
  vi.stubGlobal('location', { href: 'https://game.example/?zkpc=true' });
  expect([TimeUtil.getGameFrameRate(), TimeUtil.getFrameDetal()]).toEqual([60, 17]);
  vi.spyOn(EngineSetup, 'isNei', 'get').mockReturnValue(true);
  expect(TimeUtil.getGameFrameRate()).toBe(30);
  vi.spyOn(Browser, 'native', 'get').mockReturnValue({} as typeof Browser.native);
  const rates = [50, 51].map((level) => {
    UserObj.ins.playerInfo.level = level;
    return TimeUtil.getGameFrameRate();
  });
  expect(rates).toEqual([60, 30]);
});
