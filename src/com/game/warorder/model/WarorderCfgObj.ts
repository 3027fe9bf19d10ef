import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The score tiers of the battle pass. */
export class WarorderCfgObj {
  static get ins() {
    return single(WarorderCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('WARORDERRESOURCE');
  }
}
