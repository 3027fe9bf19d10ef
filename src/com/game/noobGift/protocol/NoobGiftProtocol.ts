import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_GoldenHammerLevelup } from 'com/zkProtocol/goldenhammer';
import { CM_OpenNewPlayerGift } from 'com/zkProtocol/newPlayerGift';
import { single } from 'engine';

export class NoobGiftProtocol extends BaseProtocol {
  static get ins() {
    return single(NoobGiftProtocol);
  }

  /** Asks whether the pack with this product shall be offered now. */
  reqInfo(rechargeId: number) {
    this.request(CM_OpenNewPlayerGift, { rechargeId });
  }
  /** Activates the next step of the golden hammer or the golden ship. */
  reqHammerLock(funcId: number) {
    this.request(CM_GoldenHammerLevelup, { funcId });
  }
}
