import type { CHALLENGETOWERBOOTYRESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The trophies of the endless tower. */
export class ChallengeTowerBootyResourceCfgObj {
  static get ins() {
    return single(ChallengeTowerBootyResourceCfgObj);
  }

  readonly arr = rowsOf(this.map);

  get map() {
    return CfgManager.getConfigMap('CHALLENGETOWERBOOTYRESOURCE');
  }

  getData(id: number): CHALLENGETOWERBOOTYRESOURCE | undefined {
    return this.map[id];
  }
}
