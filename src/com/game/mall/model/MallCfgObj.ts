import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { pending, single } from 'engine';
import type { MALLRESOURCE } from 'ResourceSystem/csv';

export class MallCfgObj {
  static get ins() {
    return single(MallCfgObj);
  }

  getItemById(mallId: number): MALLRESOURCE | undefined {
    return CfgManager.getConfigMap('MALLRESOURCE')[mallId];
  }
  /** What an activity sells today. */
  GetCfgsByActivityTypeId(_activityId: number): MALLRESOURCE[] {
    return pending('MallCfgObj.GetCfgsByActivityTypeId') ?? [];
  }
}
