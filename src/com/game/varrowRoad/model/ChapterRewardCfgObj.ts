/*
 * Looks up the chapter reward rows by id or by road, asking `CfgManager` for the table on each
 * access.
 */
import type { CHAPTERREWARDRESOURCE } from 'ResourceSystem/csv';
import { filterRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** What the chapters of the road give. */
export class ChapterRewardCfgObj {
  static get ins() {
    return single(ChapterRewardCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('CHAPTERREWARDRESOURCE');
  }

  getElement(id: number): CHAPTERREWARDRESOURCE | undefined {
    return this.map[id];
  }
  GetCfgsByType(type: number): CHAPTERREWARDRESOURCE[] {
    // `hard` holds a road type, since the model passes its own type here.
    return filterRows(this.map, (row) => row.hard === type);
  }
}
