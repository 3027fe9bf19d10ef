import { ServerDate } from 'com/utils/ServerDate';
import { Browser } from 'engine';

const secondsOfDay = 86_400;

/** Both in whole seconds: the server's time in its last heartbeat answer, and the device's when that was applied. */
export const synced = { serverSyn: 0, clientSyn: 0 };

/** The server's time in seconds. */
export function getServerTime(): number {
  return synced.serverSyn + Math.floor(Browser.now() / 1000) - synced.clientSyn;
}

/** The server tells whole seconds; the milliseconds within them are the device's. */
export function getServerTimeMS(): number {
  return Math.floor(Browser.now()) + 1000 * (synced.serverSyn - synced.clientSyn);
}

export function getServerDate(): ServerDate {
  return new ServerDate(getServerTimeMS());
}

export function getServerDateByTimeMS(time: number): ServerDate {
  return new ServerDate(time);
}

export function getTimeMSByServerData(date: ServerDate): number {
  return date.time;
}

export function getTimeByServerData(date: ServerDate): number {
  return Math.floor(date.time / 1000);
}

/** The start of a day of this week, 1 (Monday) to 7 (Sunday). */
export function getDayOfThisWeek(day: number): ServerDate {
  const today = getServerDate().at(0);
  return new ServerDate(today.time + (day - today.weekdayFromMonday) * secondsOfDay * 1000);
}

/** Seconds to the next midnight of the server, 1 to 86,400. */
export function getTodayRemainTimeSec(): number {
  const now = getServerTime();
  return getTimeByServerData(new ServerDate(now * 1000).at(24)) - now;
}
