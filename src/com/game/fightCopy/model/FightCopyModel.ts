import { single } from 'engine';

/** What the two copies share. */
export class FightCopyModel {
  static get ins() {
    return single(FightCopyModel);
  }

  /** Map → its grade. */
  readonly mapInfo = new Map<number, number>();
  /** How many maps of the blood town and of the kill city are passed. */
  bloodPassMap = 0;
  killPassMap = 0;
  /** Kept for the screens. */
  copyCountTime = 0;

  updataMapInfo(grades: ReadonlyMap<number, number>) {
    for (const [mapId, grade] of grades) this.mapInfo.set(mapId, grade);
  }
}
