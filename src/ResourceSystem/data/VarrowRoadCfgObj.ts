import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Maps of the road through the wilds. */
export class VarrowRoadCfgObj {
  static get ins() {
    return single(VarrowRoadCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('VARROWROADMAPRESOURCE');
  }

  GetCfg(id: number) {
    return this.map[id];
  }
}
