/*
 * Passes the server's golden hammer message to `GoldenHammerModel`, which stores it by function id
 * and refreshes the badge.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_GoldenHammerInfo } from 'com/zkProtocol/goldenhammer';
import { GoldenHammerModel } from './model/GoldenHammerModel';

export class SM_GoldenHammerInfoHandler extends BaseHandler<SM_GoldenHammerInfo> {
  override action() {
    GoldenHammerModel.ins.setGoldenHammerInfo(this.message);
  }
}
