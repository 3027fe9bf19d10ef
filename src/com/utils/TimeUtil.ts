import { EngineSetup } from 'app';
import { UserObj } from 'com/game/model/UserObj';
import { Lan } from 'com/lan/Lan';
import { Browser } from 'engine';
import { ServerDate } from './ServerDate';
import { getServerDate, getTodayRemainTimeSec } from './toolkit/clock';
import { formatWithHHMMSS, twoChar } from './toolkit/timeTexts';

const msOfDay = 86_400_000;
/** In the phone app, whose busy screens cost more as a player rises. */
const lastLevelAtFullRate = 50;

/** Date texts, day boundaries and the frame rate. */
export class TimeUtil {
  static formatWithHHMMSS = formatWithHHMMSS;
  /** Seconds to the next midnight of the server; the text of this name is in `ToolKit`. */
  static getTomorrowZeroCTStr = getTodayRemainTimeSec;

  /** An instant on the device's own clock. */
  static starmpToChinese(time: number, mode: number): string | undefined {
    const date = new Date(time);
    const year = String(date.getFullYear());
    const [month, day, hour, minute, second] = [
      date.getMonth() + 1,
      date.getDate(),
      date.getHours(),
      date.getMinutes(),
      date.getSeconds(),
    ].map(twoChar);
    switch (mode) {
      case 0:
        return Lan.getLan(12819, [month, day, hour, minute, second, year]);
      case 1:
        return `${year}-${month}-${day} ${hour}:${minute}:${second}`;
      case 2:
        return Lan.getLan(12820, [minute, second, hour]);
      case 3:
        return `${hour}:${minute}:${second}`;
      case 4:
        return Lan.getLan(12821, [day, month]);
      case 5:
        return `${month}/${day}`;
      case 6:
        return `${minute}:${second}`;
      case 7:
        return `${hour}:${minute}`;
    }
  }

  /** How long ago an instant was, in words; nothing within the same day of the server. */
  static compareTwoTimes(then: number, now: number): string | undefined {
    const days = Math.floor((now - then) / msOfDay);
    if (days > 365) return Math.floor(days / 365) + Lan.getLan(12822);
    if (days > 31) return Math.floor(days / 31) + Lan.getLan(12823);
    if (days > 0) return days + Lan.getLan(12824);
    const today = new ServerDate(now);
    return then < today.at(0, 0, 0, today.millisecond).time ? `1${Lan.getLan(12824)}` : undefined;
  }

  /** Whether an instant lies between two others, whichever comes first. */
  static inBetweenTime(time: number, a?: number | null, b?: number | null): boolean {
    if (!a || !b) return false;
    return Math.min(a, b) <= time && time <= Math.max(a, b);
  }

  /** An instant of today; the milliseconds are those of now. */
  static getTodayForNow(hour: number, minute: number, second: number): number {
    const now = getServerDate();
    return now.at(hour, minute, second, now.millisecond).time;
  }
  static getTodayZero(): number {
    return TimeUtil.getTodayForNow(0, 0, 0);
  }

  /** HH:MM:SS with the hours within the day. */
  static formatTimeSec1(seconds: number): string {
    return formatWithHHMMSS(seconds % 86_400);
  }

  static getGameFrameRate(): 30 | 60 {
    if (Browser.native) return UserObj.ins.playerInfo.level <= lastLevelAtFullRate ? 60 : 30;
    const isDesktopPage = globalThis.location?.href.includes('zkpc=true') && !EngineSetup.isNei;
    return isDesktopPage || Browser.isMiniBase ? 60 : 30;
  }
  /** Milliseconds of a frame. */
  static getFrameDetal(): 33 | 17 {
    return TimeUtil.getGameFrameRate() === 30 ? 33 : 17;
  }
}
