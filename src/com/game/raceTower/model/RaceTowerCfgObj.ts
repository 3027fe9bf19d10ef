/*
 * Looks up rows of the two race tower tables, one keyed by level id and the other by race. Both
 * maps are fetched from `CfgManager` on each access, so no copy is kept here. A lookup without a
 * match gives undefined or null, which callers have to handle.
 */
import type { RACETOWERRESOURCE, RACETOWERTYPERESOURCE } from 'ResourceSystem/csv';
import { findRow, groupRows, rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The levels of each race's tower, and the weekdays on which it is open. */
export class RaceTowerCfgObj {
  static get ins() {
    return single(RaceTowerCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('RACETOWERRESOURCE');
  }
  get typeMap() {
    return CfgManager.getConfigMap('RACETOWERTYPERESOURCE');
  }

  getRaceTowerById(id: number): RACETOWERRESOURCE | undefined {
    return this.map[id];
  }
  getRaceTowerTypeById(race: number): RACETOWERTYPERESOURCE | undefined {
    return this.typeMap[race];
  }
  getTowerCfgByRace(race: number, level: number): RACETOWERRESOURCE | null {
    return findRow(this.map, (row) => row.race === race && row.level === level) ?? null;
  }
  /** Race → its levels, from the lowest. */
  getTowerInfoObj(): Map<number, RACETOWERRESOURCE[]> {
    // Sorting comes before grouping, so that each race's list is filled from its lowest level up.
    return groupRows(rowsOf(this.map).sort(this.sortArrByLevel), (row) => row.race);
  }
  sortArrByLevel(a: RACETOWERRESOURCE, b: RACETOWERRESOURCE): number {
    return a.level - b.level;
  }
}
