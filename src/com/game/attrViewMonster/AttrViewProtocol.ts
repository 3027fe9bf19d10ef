import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_ViewMonsterInfo } from 'com/zkProtocol/copydynamicattr';
import { single } from 'engine';

export class AttrViewProtocol extends BaseProtocol {
  static get ins() {
    return single(AttrViewProtocol);
  }

  /** Asks for the attributes of a monster as the server has them now. */
  reqBossInfo(functionId: number, resourceId: number) {
    this.request(CM_ViewMonsterInfo, { functionId, resourceId });
  }
}
