import type { long } from 'com/common/connect/utils/long';
import { ToolKit } from 'com/utils/ToolKit';
import { single } from 'engine';

/** The cooldowns that the server sets, by type. */
export class AllCDTimeManager {
  static get ins() {
    return single(AllCDTimeManager);
  }

  private readonly _cdTimeMap = new Map<string, long>();

  putCdTime(type: string, endTime: long) {
    this._cdTimeMap.set(type, endTime);
  }
  /** Its end, in milliseconds of the server's clock. */
  getCdTime(type: string): long | undefined {
    return this._cdTimeMap.get(type);
  }
  isCdTime(type: string): boolean {
    const end = this.getCdTime(type);
    return end !== undefined && ToolKit.getServerTimeMS() < end.toNumber();
  }
}
