import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { pending, single } from 'engine';
import type { WINGRESOURCE } from 'ResourceSystem/csv';

/** The levels of the wings. */
export class WingRefineCfgObj {
  static get ins() {
    return single(WingRefineCfgObj);
  }

  GetItemByKey(_job: number, _level: number): { baseCfg: WINGRESOURCE } | undefined {
    return pending('WingRefineCfgObj.GetItemByKey');
  }
  GetWingCfg(id: number): WINGRESOURCE | undefined {
    return CfgManager.getConfigMap('WINGRESOURCE')[id];
  }
}
