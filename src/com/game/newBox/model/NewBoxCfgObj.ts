/*
 * Reads the box levels once, when the singleton is built, and keeps them both by id and as a
 * sorted list. The fields depend on their order: the list needs the map, and the highest level, 0
 * for an empty table, needs the list.
 */
import type { BOXLEVELRESOURCE } from 'ResourceSystem/csv';
import { rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The levels of the treasure box. */
export class NewBoxCfgObj {
  static get ins() {
    return single(NewBoxCfgObj);
  }

  private readonly map = CfgManager.getConfigMap('BOXLEVELRESOURCE');
  private readonly arr = sortRows(rowsOf(this.map), (row) => row.id);
  readonly maxLevel = this.arr.at(-1)?.id ?? 0;

  getCfgById(level: number): BOXLEVELRESOURCE | undefined {
    return this.map[level];
  }
  /** All levels in rising order. */
  getMap(): readonly BOXLEVELRESOURCE[] {
    return this.arr;
  }
}
