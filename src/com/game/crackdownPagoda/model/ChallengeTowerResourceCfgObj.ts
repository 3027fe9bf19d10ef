import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { CHALLENGETOWERRESOURCE } from 'ResourceSystem/csv';

export class ChallengeTowerResourceCfgObj {
  static get ins() {
    return single(ChallengeTowerResourceCfgObj);
  }

  getData(layer: number): CHALLENGETOWERRESOURCE | undefined {
    return CfgManager.getConfigMap('CHALLENGETOWERRESOURCE')[layer];
  }
}
