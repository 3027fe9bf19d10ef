/*
 * Passes the server's two battle pass messages on to `WarorderController`, which stores them and
 * refreshes the badges; the handlers keep no state of their own and hand over the message whole.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_DivineFateInRechargeInfo, SM_DivineFateProgressInfo } from 'com/zkProtocol/divinefate';
import { WarorderController } from './control/WarorderController';

export class SM_DivineFateProgressInfoHandler extends BaseHandler<SM_DivineFateProgressInfo> {
  override action() {
    WarorderController.ins.updateDivineFateProgressInfo(this.message);
  }
}

export class SM_DivineFateInRechargeInfoHandler extends BaseHandler<SM_DivineFateInRechargeInfo> {
  override action() {
    WarorderController.ins.updateDivineFateInRechargeInfo(this.message);
  }
}
