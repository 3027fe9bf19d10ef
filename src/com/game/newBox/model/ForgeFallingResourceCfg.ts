/*
 * Finds forge rows by id; the table is asked for anew at each lookup, and an id without a row
 * gives undefined.
 */
import type { FORGEFALLINGRESOURCE } from 'ResourceSystem/csv';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** What the forge drops. */
export class ForgeFallingResourceCfg {
  static get ins() {
    return single(ForgeFallingResourceCfg);
  }

  private get map() {
    return CfgManager.getConfigMap('FORGEFALLINGRESOURCE');
  }

  getData(id: number): FORGEFALLINGRESOURCE | undefined {
    return this.map[id];
  }
}
