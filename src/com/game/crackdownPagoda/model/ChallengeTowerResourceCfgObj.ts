import type { CHALLENGETOWERPASSREWARDRESOURCE, CHALLENGETOWERRESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The layers of the endless tower, and the rewards for its storeys. */
export class ChallengeTowerResourceCfgObj {
  static get ins() {
    return single(ChallengeTowerResourceCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('CHALLENGETOWERRESOURCE');
  }

  getData(layer: number): CHALLENGETOWERRESOURCE | undefined {
    return this.map[layer];
  }
  GetMaxCfg(): CHALLENGETOWERRESOURCE | undefined {
    return rowsOf(this.map).at(-1);
  }
  GetAllPassRewardCfg(): CHALLENGETOWERPASSREWARDRESOURCE[] {
    return rowsOf(CfgManager.getConfigMap('CHALLENGETOWERPASSREWARDRESOURCE'));
  }
}
