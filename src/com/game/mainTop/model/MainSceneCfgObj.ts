import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Effects that decorate the main scene. */
export class MainSceneCfgObj {
  static get ins() {
    return single(MainSceneCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('MAINSHOWRESOURCE');
  }
}
