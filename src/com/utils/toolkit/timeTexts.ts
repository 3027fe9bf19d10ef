import { Game } from 'com/Game';
import { Lan } from 'com/lan/Lan';
import { ServerDate } from 'com/utils/ServerDate';
import { getTodayRemainTimeSec } from './clock';

const green = "<font color ='#57EA57' style='strokeColor:#165300'>";
const red = "<font color ='#DE2524' style='strokeColor:#4E0000'>";
const lightRed = "<font color ='#FF5353' style='strokeColor:#4E0000'>";

/** A duration cut into whole units. */
interface Duration {
  total: number;
  days: number;
  /** Within the day. */
  hours: number;
  /** Of all days. */
  allHours: number;
  /** Within the hour. */
  minutes: number;
  /** Within the minute, with the fraction. */
  seconds: number;
}

export function twoChar(value: number): string {
  return value < 10 ? `0${value}` : String(value);
}

function clockText(...parts: number[]): string {
  return parts.map((part) => twoChar(Math.floor(part))).join(':');
}

/** HH:MM:SS; the hours go on above 24. */
export function formatWithHHMMSS(seconds: number): string {
  return allAsClock(split(seconds));
}

/** A duration in one of the ways that `durationTexts` lists; from `hours` on (-1: never) two of them turn green. */
export function timerFormat(seconds: number, mode = 1, hours = -1): string {
  return durationTexts[mode]?.(split(seconds), hours) ?? '';
}

const durationTexts: Record<number, (duration: Duration, hours: number) => string> = {
  1: allAsClock,
  2: (duration) => largestUnit(duration, [12827, 12828, 11729]) ?? Lan.getLan(12829),
  3: ({ days, hours, minutes, seconds }) =>
    unit(12827, days) + unit(12828, hours) + unit(11729, minutes) + Lan.getLan(11088, [Math.floor(seconds)]),
  4: ({ days, hours, minutes }) => {
    if (days > 0) return Lan.getLan(12836, [hours, days]);
    if (hours > 0) return Lan.getLan(12838, [minutes, hours]);
    return unit(11729, minutes) || Lan.getLan(12829);
  },
  5: ({ days, hours, minutes, seconds }) =>
    days > 0 ? daysAndHours(days, hours || 1) : clockText(hours, minutes, seconds),
  6: (duration) => largestUnit(duration, [13053, 13054, 13055]) ?? Lan.getLan(13056, [Math.ceil(duration.seconds)]),
  7: ({ allHours, minutes }) => unit(12828, allHours) + unit(13119, minutes),
  8: allAsClock,
  9: getTomorrowZeroCTStr,
  10: (duration) => {
    const { days, hours, minutes } = duration;
    return days > 0 ? daysAndHours(days, hours) + Lan.getLan(11729, [minutes]) : allAsClock(duration);
  },
  11: daysOrClock,
  12: ({ days, hours, minutes, seconds }) => unit(12827, days) + clockText(hours, minutes, seconds),
  13: (duration, hours) => getColotTimeStr(daysOrClock(duration), duration.total, hours),
  14: ({ allHours, minutes, seconds }) =>
    allHours > 0 ? clockText(allHours, minutes, seconds) : clockText(minutes, seconds),
  100: (duration, hours) => getColotTimeStrNew(daysOrClock(duration), duration.total, hours),
};

/** A time that is over, or not known, counts as 0. */
function split(seconds: number): Duration {
  const total = Number.isFinite(seconds) ? Math.max(seconds, 0) : 0;
  const allHours = Math.floor(total / 3600);
  return {
    total,
    days: Math.floor(allHours / 24),
    hours: allHours % 24,
    allHours,
    minutes: Math.floor(total / 60) % 60,
    seconds: total % 60,
  };
}

function allAsClock({ allHours, minutes, seconds }: Duration): string {
  return clockText(allHours, minutes, seconds);
}

function daysOrClock(duration: Duration): string {
  return duration.days > 0 ? daysAndHours(duration.days, duration.hours) : allAsClock(duration);
}

function daysAndHours(days: number, hours: number): string {
  return Lan.getLan(12827, [days]) + Lan.getLan(12828, [hours]);
}

function unit(text: number, count: number): string {
  return count > 0 ? Lan.getLan(text, [count]) : '';
}

/** Nothing below a minute. */
function largestUnit({ days, hours, minutes }: Duration, texts: [day: number, hour: number, minute: number]) {
  const counts = [days, hours, minutes];
  const largest = counts.findIndex((count) => count > 0);
  return largest < 0 ? undefined : Lan.getLan(texts[largest], [counts[largest]]);
}

/** Green while more than so many hours are left, red after that; plain with -1 hours. */
export function getColotTimeStr(text: string, seconds: number, hours = -1): string {
  return colorByTime(text, seconds, hours, red);
}
export function getColotTimeStrNew(text: string, seconds: number, hours = -1): string {
  return colorByTime(text, seconds, hours, lightRed);
}
function colorByTime(text: string, seconds: number, hours: number, late: string): string {
  return hours === -1 ? text : `${seconds > 3600 * hours ? green : late}${text}</font>`;
}

/** The time left to the next midnight of the server. */
export function getTomorrowZeroCTStr(): string {
  return formatWithHHMMSS(getTodayRemainTimeSec());
}

/** An instant on the server's clock. */
export function timeFormat2(time: number, mode = 1, date = new ServerDate(time)): string {
  const { year, month, day, hour, minute, second } = date;
  switch (mode) {
    case 2:
      return Lan.getLan(12841, [month, day, twoChar(hour), year, twoChar(minute)]);
    case 3:
      return clockText(hour, minute, second);
    case 4:
      return clockText(hour, minute);
    case 5:
      return Lan.getLan(12846, [day, month]);
    case 6:
      return Lan.getLan(12845, [day, twoChar(hour), month, twoChar(minute)]);
    default:
      return Lan.getLan(12842, [month, day, hour, minute, year]);
  }
}

/** The stamp of a log line. */
export function timeFormat3(time: number): string {
  const { hour, minute, second, millisecond } = new ServerDate(time);
  return Lan.getLan(12843, [minute, second, millisecond, hour]);
}

/** What stands behind a time where players live in other zones than the server. */
export function addUTCStr(html = false, leadingBlank = true): string {
  if (Game.isChinaPlat || Game.isTwPlat) return '';
  const blank = html ? '&nbsp;' : ' ';
  return `${leadingBlank ? blank : ''}UTC${blank}`;
}
