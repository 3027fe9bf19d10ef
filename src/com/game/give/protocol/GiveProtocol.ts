import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { CM_PresentedItem, CM_ReqCanPresented } from 'com/zkProtocol/presented';
import { single } from 'engine';

export class GiveProtocol extends BaseProtocol {
  static get ins() {
    return single(GiveProtocol);
  }

  /** Asks whether a player takes gifts. */
  tocCanPresented(targetPlayerId: long, targetServerId: number) {
    this.request(CM_ReqCanPresented, { targetPlayerId, targetServerId });
  }
  tocPresentedItem(targetId: long, serverId: number, itemObjectId: long, itemModelId: number) {
    this.request(CM_PresentedItem, { targetId, serverId, itemObjectId, itemModelId });
  }
}
