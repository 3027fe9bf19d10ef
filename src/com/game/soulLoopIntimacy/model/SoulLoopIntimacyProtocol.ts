/*
 * Sends the level-up request for one slot. It changes no level itself; the model does so on
 * incoming messages.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_SoulLoopIntimacyLevelUp } from 'com/zkProtocol/soulloopintimacy';
import { single } from 'engine';

export class SoulLoopIntimacyProtocol extends BaseProtocol {
  static get ins() {
    return single(SoulLoopIntimacyProtocol);
  }

  tosSoulLoopIntimacyLevelUp(slot: number) {
    this.request(CM_SoulLoopIntimacyLevelUp, { index: slot });
  }
}
