import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_GoldenHammerLevelup } from 'com/zkProtocol/goldenhammer';
import { single } from 'engine';

export class NoobGiftProtocol extends BaseProtocol {
  static get ins() {
    return single(NoobGiftProtocol);
  }

  /** Activates the next step of the golden hammer or the golden ship. */
  reqHammerLock(funcId: number) {
    this.request(CM_GoldenHammerLevelup, { funcId });
  }
}
