/*
 * Looks up rows of the COMICRESOURCE table by id or by function. The grouping by buttonId is made
 * once, at construction, while lookups by id read the table on each call.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import { groupRows } from './rows';

/** The comics that introduce functions. */
export class ComicResourceCfgObj {
  static get ins() {
    return single(ComicResourceCfgObj);
  }

  private readonly byFunction = groupRows(this.map, (row) => row.buttonId);

  get map() {
    return CfgManager.getConfigMap('COMICRESOURCE');
  }

  getCfg(id: number) {
    return this.map[id];
  }
  getCfgsByFuncId(functionId: number) {
    // A copy, so callers may sort or cut the list without changing the shared group.
    return [...(this.byFunction.get(functionId) ?? [])];
  }
  hasComic(functionId: number): boolean {
    return this.byFunction.has(functionId);
  }
}
