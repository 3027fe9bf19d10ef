import { CareerControl } from 'com/game/career/control/CareerControl';

/** The player's best results. 1 is his arena level, 2 that of the tug-of-war, 3 his rank in the peak match. */
export class CareerModel {
  /** Decimal texts; null before the server has told them. */
  infoMap: Map<number, string> | null = null;

  GetInfo(records: Map<number, string>) {
    this.infoMap = records;
    CareerControl.ins.event('GET_INFO');
  }
  UpdateInfo(records: ReadonlyMap<number, string>) {
    this.infoMap ??= new Map();
    for (const [id, value] of records) {
      this.infoMap.set(id, value);
      CareerControl.ins.event('UPDATE_RECORD', id);
    }
  }
  GetValue(id: number): number {
    return Number.parseFloat(this.infoMap?.get(id) || '0');
  }
}
