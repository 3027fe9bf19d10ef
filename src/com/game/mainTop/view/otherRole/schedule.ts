import type { SCANTIMERESOURCE } from 'ResourceSystem/csv';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { ToolKit } from 'com/utils/ToolKit';

const MINUTE = 60;
/** Seconds until the next look at the schedule when nothing is to come today. */
const USUAL_DELAY = 1800;

export interface Scan {
  /** The row in force; null while no other player shows. */
  row: SCANTIMERESOURCE | null;
  /** Seconds until that can change. */
  delay: number;
}

/** Where other players walk at this time: the first row whose day and hour it is. */
export function findScan(rows: readonly SCANTIMERESOURCE[]): Scan {
  const { hour, minute, weekdayFromSunday } = ToolKit.getServerDate();
  const now = hour * 60 + minute;
  const today = [0, weekdayFromSunday, -TimeLimit.openServerDay];
  let next = Number.POSITIVE_INFINITY;
  for (const row of rows) {
    if (!row.openAndEndTime) return { row, delay: secondsUntil(next) };
    const days = TimeLimit.parse(row.openAndEndTime)?.dayLimits ?? [];
    const windows = days.filter(({ dayOfWeeks }) => dayOfWeeks.some((day) => today.includes(day)));
    for (const { beginTime, endTime } of windows.flatMap(({ times }) => times)) {
      if (beginTime <= now && now < endTime) return { row, delay: secondsUntil(Math.min(endTime, next)) };
      if (now < beginTime) next = Math.min(next, beginTime);
    }
  }
  return { row: null, delay: secondsUntil(next) };

  function secondsUntil(time: number): number {
    return Number.isFinite(time) ? (time - now) * MINUTE : USUAL_DELAY;
  }
}
