import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Functions that are shown before they open. */
export class AdvanceNoticeCfgObj {
  static get ins() {
    return single(AdvanceNoticeCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('ADVANCENOTICERESOURCE');
  }
}
