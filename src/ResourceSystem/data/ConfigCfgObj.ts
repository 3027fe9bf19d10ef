/*
 * Reads typed values out of config tables: settings as text, integer, number list, JSON or cron
 * value, besides chat lines and scan rows. Each lookup fetches its table through a getter at call
 * time, so no rows are kept here. Missing settings give a fallback, and the two getConten methods
 * also log them. For scan times, the server clock is turned into a minute of the day and compared
 * with the parsed windows.
 */
import { CronValue } from 'com/game/common/CronValue';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { Lan } from 'com/lan/Lan';
import { ToolKit } from 'com/utils/ToolKit';
import { single } from 'engine';
import type { CONFIGVALUE, SCANAREARESOURCE, SCANTIMERESOURCE, WORLDTALKRESOURCE } from '../csv';
import { findRow, rowsOf } from './rows';

/** The numbered settings, scan times and areas, and lines for the world chat. */
export class ConfigCfgObj {
  static get ins() {
    return single(ConfigCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('CONFIGVALUE');
  }
  get chatMap() {
    return CfgManager.getConfigMap('WORLDTALKRESOURCE');
  }
  get scanTimeMap() {
    return CfgManager.getConfigMap('SCANTIMERESOURCE');
  }
  get scanAreaMap() {
    return CfgManager.getConfigMap('SCANAREARESOURCE');
  }

  getDataById(id: number): CONFIGVALUE | undefined {
    return this.map[id];
  }
  getString(id: number): string | undefined {
    return this.map[id]?.content;
  }
  getInteger(id: number): number {
    // A missing row gives 0. Parsing stops at the first character that is no digit, so "12abc"
    // gives 12, while text without a leading number gives NaN.
    return Number.parseInt(this.map[id]?.content ?? '0', 10);
  }
  /** "3_5_7" as numbers. */
  getNumberArray(id: number, separator = '_'): number[] {
    // "3_5_" gives [3, 5, 0], because Number turns the empty last part into 0. A missing row gives
    // an empty list.
    return this.map[id]?.content.split(separator).map(Number) ?? [];
  }
  getArray(id: number): any {
    const row = this.map[id];
    // Broken JSON throws the decoder's own error here, unlike in getObj.
    return row ? ToolKit.decodeJsonStr(row.content) : [];
  }
  getObj(id: number): any {
    const row = this.map[id];
    if (!row) return undefined;
    try {
      return ToolKit.decodeJsonStr(row.content);
    } catch {
      // Replaces the decoder's error with one that carries the id and the content, so that the
      // broken row can be found.
      throw new Error(Lan.getLan(12702, [id, row.content]));
    }
  }
  getCronById(id: number): CronValue | undefined {
    const row = this.map[id];
    return row && CronValue.parse(row.content);
  }

  getContenIntById(id: number): number {
    // Logs and carries on: getInteger then gives 0 for the missing row.
    if (!this.map[id]) console.error(`getContenIntById找不到CONFIGVALUE配置${id}`);
    return this.getInteger(id);
  }
  getContenById(id: number): string {
    if (!this.map[id]) console.error(`getContenById找不到CONFIGVALUE配置${id}`);
    return this.getString(id) ?? '';
  }

  getWorldTalkDataById(id: number): WORLDTALKRESOURCE | undefined {
    return this.chatMap[id];
  }
  getWorldTalkContenById(id: number): string | undefined {
    return this.chatMap[id]?.content;
  }
  getScanAreaDataById(id: number): SCANAREARESOURCE | undefined {
    return this.scanAreaMap[id];
  }
  getAllScanAreaCfg(): SCANAREARESOURCE[] {
    return rowsOf(this.scanAreaMap);
  }
  getScanTimeDataById(id: number): SCANTIMERESOURCE | undefined {
    return this.scanTimeMap[id];
  }
  getAllScanTimeCfg(): SCANTIMERESOURCE[] {
    return rowsOf(this.scanTimeMap);
  }

  /** The first row whose window holds the server's time; none when all are closed. */
  getCurTimeDataCfg(): SCANTIMERESOURCE | undefined {
    // Seconds become minutes and are shifted by eight hours before whole days are dropped: 95,459
    // s is 1590 min, plus 480 is 2070, and modulo 1440 leaves 630, which is 10:30.
    const minute = Math.floor(ToolKit.getServerTime() / 60 + 8 * 60) % (24 * 60);
    return findRow(this.scanTimeMap, ({ openAndEndTime }) => {
      // A row without a window is open at any time, so rows behind it are not reached.
      if (!openAndEndTime) return true;
      const { days, ranges } = parseScanTime(openAndEndTime);
      // Both ends count, so a range up to 10:30 holds until 10:31 begins. A range must not cross
      // midnight, since no minute lies after a late start and before an early end.
      return TimeLimit.IsInLimitDay(days) && ranges.some(([from, to]) => from <= minute && minute <= to);
    });
  }
}

/** "0;12:00_13:00,20:00_20:30": day codes, and ranges as minutes of the day. */
function parseScanTime(openAndEndTime: string) {
  // Text without a semicolon leaves the ranges empty; the NaN that comes of it matches no minute.
  const [days, ranges = ''] = openAndEndTime.split(';');
  // "0;08:00_08:30,10:00_10:30" gives the days ["0"] and the ranges [[480, 510], [600, 630]].
  return { days: days.split(','), ranges: ranges.split(',').map((range) => range.split('_').map(minuteOf)) };
}

function minuteOf(clock: string): number {
  const [hours, minutes] = clock.split(':').map(Number);
  return 60 * hours + minutes;
}
