/*
 * Sends the rewards chosen for one self-pick pack to the server; the model is not touched here.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_SelfPickGiftSelect } from 'com/zkProtocol/selfpickgift';
import { single } from 'engine';

export class SelfSelectGiftPackageProtocal extends BaseProtocol {
  static get ins() {
    return single(SelfSelectGiftPackageProtocal);
  }

  /** `picks` are reward ids. */
  reqSelfPackageSelect(id: number, picks: number[]) {
    this.request(CM_SelfPickGiftSelect, { id, picks });
  }
}
