/*
 * Sends the two welfare requests, a draw with one team and the claim of the join reward. Both
 * methods return nothing, so a caller learns no outcome from the call itself.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_MassWelfareDraw, CM_MassWelfareJoinReward } from 'com/zkProtocol/masswelfare';
import { single } from 'engine';

export class GatherActivityProtocol extends BaseProtocol {
  static get ins() {
    return single(GatherActivityProtocol);
  }

  /** The type says with which of the two teams. */
  reqRaffle(type: number) {
    this.request(CM_MassWelfareDraw, { type });
  }
  reqJoinReward() {
    this.request(CM_MassWelfareJoinReward, {});
  }
}
