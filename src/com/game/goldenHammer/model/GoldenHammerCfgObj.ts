import type { GOLDENHAMMERRESOURCE } from 'ResourceSystem/csv';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The steps of the golden hammer and the golden ship. */
export class GoldenHammerCfgObj {
  static get ins() {
    return single(GoldenHammerCfgObj);
  }

  getConfig(functionId: number): GOLDENHAMMERRESOURCE | undefined {
    return CfgManager.getConfigMap('GOLDENHAMMERRESOURCE')[functionId];
  }
}
