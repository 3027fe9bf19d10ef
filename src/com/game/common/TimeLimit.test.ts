/*
 * Checks the texts for day and time limits, from parsing to description, and the time patterns of
 * CronValue. Date is faked and moved to a chosen day and clock, and the language table is replaced
 * by short texts that the expected strings repeat. The server's opening time is static state, so
 * the cleanup puts it back to 0 for the next test.
 */
import { Lan } from 'com/lan/Lan';
import { ToolKit } from 'com/utils/ToolKit';
import { Browser } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CronValue } from './CronValue';
import { TimeLimit } from './TimeLimit';

/** Monday the 9th of March to Sunday the 15th. */
const week = ['一', '二', '三', '四', '五', '六', '日'];
const setTime = (day: string, clock = '00:00') =>
  vi.setSystemTime(`2026-03-${String(9 + week.indexOf(day)).padStart(2, '0')}T${clock}:00+08:00`);
const parse = (text: string) => TimeLimit.parse(text) as TimeLimit;

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'] });
  // Cases need not follow each other in time.
  vi.spyOn(Browser, 'now').mockImplementation(() => Date.now());
  const numerals = Object.fromEntries(week.slice(0, 6).map((name, i) => [644200011 + i, name]));
  Lan.txtDic = {
    ...numerals,
    10884: 'bad: ${0}',
    10887: '日',
    10888: 'daily',
    10889: 'on {0}',
    10890: 'any time',
    10891: 'each {0} ',
    10892: 'server days {0}',
  };
});
afterEach(() => {
  TimeLimit.openSeverTime = 0;
  Lan.txtDic = null;
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('has no limit without a text', () => {
  const limit = parse('');
  // An empty text gives no day limits: today is playable, yet isOk needs an open window and stays
  // false.
  expect([limit.hasLimit, limit.canPlayToday, limit.isOk, limit.GetNextTime()]).toEqual([
    false,
    true,
    false,
    undefined,
  ]);
  expect([limit.GetDesc(), limit.GetFullDesc()]).toEqual(['any time', 'any time']);
});

// The end must lie after the begin, so an empty window is refused. An unreadable hour becomes NaN,
// which fails the same comparison and gives the same message.
it.each([
  ['1', '天数段只能有两个参数：1'],
  [';10:00_11:00', '周几必须填：'],
  ['1;10:00', '时间段只能有两个参数10:00'],
  ['1;10_11:00', '时间段只能有两个参数10_11:00'],
  ['1;10:00_10:00', '时间段解析出错'],
  ['1;10:00_b:00', '时间段解析出错'],
])('refuses "%s"', (text, line) => {
  const error = quiet();
  expect(TimeLimit.parse(text)).toBeUndefined();
  expect(error).toHaveBeenCalledExactlyOnceWith(line);
});

describe('windows', () => {
  it.each([
    ['1;20:00_20:30', '一', '19:59', false, '20:00 - 20:30 '],
    ['1;20:00_20:30', '一', '20:00', true, '20:00 - 20:30 '],
    ['1;20:00_20:30', '一', '20:30', false, 'on 一'],
    ['1,7;20:00_20:30', '二', '20:00', false, 'on 一、日'],
    ['0;12:00_13:00', '一', '13:00', false, '12:00 - 13:00 '],
    ['0;', '一', '13:00', false, 'daily'],
    // One that is open is found behind a daily one that is over, and behind a later one.
    ['0;12:00_13:00|6;20:00_21:00', '六', '20:30', true, '20:00 - 21:00 '],
    ['0;19:00_21:00,12:00_13:00', '一', '12:30', true, '12:00 - 13:00 '],
  ])('of %s on 周%s at %s', (text, day, clock, isOpen, description) => {
    setTime(day, clock);
    const limit = parse(text);
    expect([limit.isOk, limit.GetDesc()]).toEqual([isOpen, description]);
  });

  it('are described in full', () => {
    setTime('一');
    TimeLimit.openSeverTime = ToolKit.getServerTime() - 86_400;
    const limit = parse('-1,-2,-3;10:00_22:00|6,7;10:00_12:00,14:00_16:00|0;');
    // Opened one day ago, the server is on day 2, so day 1 is left out and 2 and 3 remain.
    expect(limit.GetFullDesc()).toBe('10:00-22:00  each 六、日 10:00-12:00 ,14:00-16:00  daily server days 2、3');
  });
});

it('lets the first week of a server follow its own days', () => {
  setTime('四');
  // Without an opening time the day number is 0, which still counts as the first week: the list's
  // server day decides, and its 0 for every day is ignored.
  expect([TimeLimit.openServerDay, TimeLimit.IsInLimitDay([-3, 0])]).toEqual([0, false]);
  TimeLimit.openSeverTime = ToolKit.getServerTime();
  // From Thursday on, a fortnight: the third day, and the Saturday after the first week.
  const admitted = Array.from({ length: 14 }, () => {
    const day = TimeLimit.openServerDay;
    const isOpen = TimeLimit.IsInLimitDay(['-4', '6']);
    vi.setSystemTime(Date.now() + 86_400_000);
    return isOpen ? day : 0;
  });
  // Thursday is day 1. The Saturday on day 3 is ignored, since -4 alone decides in the first week;
  // the next Saturday, day 10, counts.
  expect(admitted.filter(Boolean)).toEqual([4, 10]);
  expect(TimeLimit.openServerHour()).toBe(14 * 24);
});

it.each([
  ['0 30 4 * * 1', [0, 30, 4, -1, -1, 7]],
  ['0 30 4 1 2 2', [0, 30, 4, 1, 2, 1]],
  ['* * * * * *', [-1, -1, -1, -1, -1, -1]],
])('reads the time pattern %s', (text, values) => {
  // The values come in the order of the fields. The pattern counts from Sunday, so its 1 becomes 7
  // and its 2 becomes 1.
  expect(Object.values(CronValue.parse(text))).toEqual(values);
});

it('refuses a time pattern of five parts', () => {
  expect(() => CronValue.parse('0 30 4 * *')).toThrow('bad: 0 30 4 * *');
});
