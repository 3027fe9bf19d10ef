import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Styles of the numbers that float up in battles. */
export class BattleFlyNumberCfgObj {
  static get ins() {
    return single(BattleFlyNumberCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('BATTLEFLYNUMBERRESOURCE');
  }

  GetCfg(id: number) {
    return this.map[id];
  }
}
