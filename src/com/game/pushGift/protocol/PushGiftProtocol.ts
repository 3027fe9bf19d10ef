/*
 * Sends the requests for direct buys: adding one carries its id, while continuing and pausing
 * carry no data. No method returns anything, so callers get no result from the call.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_AddDirectBuy, CM_ContinueDirectBuy, CM_PauseDirectBuy } from 'com/zkProtocol/directbuy';
import { single } from 'engine';

export class PushGiftProtocol extends BaseProtocol {
  static get ins() {
    return single(PushGiftProtocol);
  }

  reqCMAddDirectBuy(id: number) {
    this.request(CM_AddDirectBuy, { id });
  }
  reqCMContinuDirectBuy() {
    this.request(CM_ContinueDirectBuy);
  }
  reqCMPauseDirectBuy() {
    this.request(CM_PauseDirectBuy);
  }
}
