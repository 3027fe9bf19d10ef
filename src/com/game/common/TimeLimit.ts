import { Lan } from 'com/lan/Lan';
import { StringUtil } from 'com/utils/StringUtil';
import { ToolKit } from 'com/utils/ToolKit';

const firstNumeral = 644200010;
/** In the first week of a server, its own days replace the weekdays in lists that name both. */
const openingDays = 7;

export interface TimeWindow {
  /** The clock texts as written. */
  beginStr: string;
  endStr: string;
  begins: string[];
  ends: string[];
  beginHH: number;
  beginMM: number;
  endHH: number;
  endMM: number;
  /** Minutes after midnight; the end is no longer open. */
  beginTime: number;
  endTime: number;
}

export interface DayLimit {
  /** 0 every day, 1 to 7 Monday to Sunday, -n the n-th day of the server. */
  dayOfWeeks: number[];
  times: TimeWindow[];
}

/** When something may be played, as texts such as "1,3;20:00_20:30|0;12:00_13:00,19:00_21:00" say it. */
export class TimeLimit {
  /** The midnight that began the server's first day, in seconds; 0 until it is known. */
  static openSeverTime = 0;
  /** The server's milliseconds at the last login. */
  static loginTime = Number.NaN;

  /** Names of the days by code. */
  static get Week_Num(): string[] {
    const numerals = [1, 2, 3, 4, 5, 6].map((number) => Lan.getLan(firstNumeral + number));
    return ['0', ...numerals, Lan.getLan(10887)];
  }

  /** Today's number since the server opened, from 1; 0 until that is known. */
  static get openServerDay(): number {
    if (TimeLimit.openSeverTime <= 0) return 0;
    return Math.floor((ToolKit.getServerTime() - TimeLimit.openSeverTime) / 86_400) + 1;
  }
  static openServerHour(): number {
    return Math.floor((ToolKit.getServerTime() - TimeLimit.openSeverTime) / 3600);
  }

  /** Nothing, and a line on the console, when the text is malformed. */
  static parse(text: string | null | undefined): TimeLimit | undefined {
    try {
      return new TimeLimit(split(text ?? '', '|').map(parseDayLimit));
    } catch (fault) {
      console.error((fault as Error).message);
    }
  }

  static strsToInts(texts: readonly string[]): number[] {
    return texts.filter(Boolean).map((text) => Number.parseInt(text, 10));
  }

  /** Whether a list of day codes admits today. */
  static IsInLimitDay(days: readonly (number | string)[]): boolean {
    const codes = TimeLimit.strsToInts(days.map(String));
    const serverDays = codes.filter((code) => code < 0);
    const today = TimeLimit.openServerDay;
    if (serverDays.length > 0 && today <= openingDays) return serverDays.includes(-today);
    return codes.includes(0) || codes.includes(ToolKit.getServerDate().weekdayFromMonday);
  }

  constructor(readonly dayLimits: readonly DayLimit[]) {}

  get hasLimit(): boolean {
    return this.dayLimits.length > 0;
  }
  get canPlayToday(): boolean {
    return !this.hasLimit || this.todaysLimits().length > 0;
  }
  /** Whether a window is open now. */
  get isOk(): boolean {
    const next = this.GetNextTime();
    const now = minuteOfDay();
    return next !== undefined && next.beginTime <= now && now < next.endTime;
  }

  /** The window that is open now or opens next today; when today's are over, tomorrow's first of an every-day one. */
  GetNextTime(): TimeWindow | undefined {
    const today = this.todaysLimits();
    const now = minuteOfDay();
    const [next] = today
      .flatMap(({ times }) => times)
      .filter(({ endTime }) => now < endTime)
      .sort((a, b) => a.beginTime - b.beginTime);
    return next ?? today.find(({ dayOfWeeks, times }) => dayOfWeeks[0] === 0 && times.length > 0)?.times[0];
  }

  /** The next window, or else the days. */
  GetDesc(separator = '、'): string {
    const next = this.GetNextTime();
    if (next) return `${next.beginStr} - ${next.endStr} `;
    const codes = this.dayLimits.flatMap(({ dayOfWeeks }) => dayOfWeeks);
    if (codes.includes(0)) return Lan.getLan(10888);
    return withDays(10889, codes, separator) || Lan.getLan(10890);
  }

  /** All days and windows, and the days of a new server that are still to come. */
  GetFullDesc(): string {
    if (!this.hasLimit) return Lan.getLan(10890);
    const texts = this.dayLimits.map(({ dayOfWeeks, times }) => {
      const everyDay = dayOfWeeks.filter((code) => code === 0).map(() => Lan.getLan(10888));
      const windows = times.map(({ beginStr, endStr }) => `${beginStr}-${endStr} `);
      return `${everyDay.join('')}${withDays(10891, dayOfWeeks, '、')}${windows.join(',')} `;
    });
    const comingDays = this.dayLimits
      .flatMap(({ dayOfWeeks }) => dayOfWeeks)
      .filter((code) => code < 0 && TimeLimit.openServerDay <= -code)
      .map((code) => -code);
    if (comingDays.length > 0) texts.push(StringUtil.format(Lan.getLan(10892), comingDays.join('、')));
    return texts.join('');
  }

  private todaysLimits(): DayLimit[] {
    return this.dayLimits.filter(({ dayOfWeeks }) => TimeLimit.IsInLimitDay(dayOfWeeks));
  }
}

/** The text with the names of the weekdays among the codes; empty when there are none. */
function withDays(text: number, codes: readonly number[], separator: string): string {
  const names = codes.filter((code) => code > 0).map((code) => TimeLimit.Week_Num[code]);
  return names.length > 0 ? StringUtil.format(Lan.getLan(text), names.join(separator)) : '';
}

function minuteOfDay(): number {
  const { hour, minute } = ToolKit.getServerDate();
  return 60 * hour + minute;
}

function split(text: string, separator: string): string[] {
  return text.split(separator).filter(Boolean);
}

function parseDayLimit(text: string): DayLimit {
  const parts = text.split(';');
  if (parts.length !== 2) throw new Error(`天数段只能有两个参数：${parts.length}`);
  const [days, windows] = parts;
  const dayOfWeeks = TimeLimit.strsToInts(days.split(','));
  if (dayOfWeeks.length === 0) throw new Error(`周几必须填：${days}`);
  return { dayOfWeeks, times: split(windows, ',').map(parseWindow) };
}

function parseWindow(text: string): TimeWindow {
  const clocks = text.split('_');
  const [begins, ends] = clocks.map((clock) => clock.split(':'));
  if (clocks.length !== 2 || begins.length !== 2 || ends.length !== 2) {
    throw new Error(`时间段只能有两个参数${text}`);
  }
  const [beginStr, endStr] = clocks;
  const [[beginHH, beginMM], [endHH, endMM]] = [begins, ends].map((parts) =>
    parts.map((part) => Number.parseInt(part, 10)),
  );
  const beginTime = 60 * beginHH + beginMM;
  const endTime = 60 * endHH + endMM;
  if (!(beginTime < endTime)) throw new Error('时间段解析出错');
  return { beginStr, endStr, begins, ends, beginHH, beginMM, endHH, endMM, beginTime, endTime };
}
