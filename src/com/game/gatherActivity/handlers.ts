/*
 * Hands each packet whole to a model singleton, which stores it and raises an event for the
 * screens. Welfare and pop-up packets go to `GatherActivityModel`, friend recalls to
 * `GatherOfflinePlayerModel`. The handlers keep no state, so a later packet simply replaces the
 * one before it.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_FriendRecallInfo } from 'com/zkProtocol/friendrecall';
import type { SM_MassWelfareInfo } from 'com/zkProtocol/masswelfare';
import type { SM_PopUpCPMessage } from 'com/zkProtocol/popup';
import { GatherActivityModel } from './model/GatherActivityModel';
import { GatherOfflinePlayerModel } from './model/GatherOfflinePlayerModel';

export class SM_MassWelfareInfoHandler extends BaseHandler<SM_MassWelfareInfo> {
  override action() {
    GatherActivityModel.ins.setGatherWelfareInfo(this.message);
  }
}

export class SM_PopUpCPMessageHandler extends BaseHandler<SM_PopUpCPMessage> {
  override action() {
    GatherActivityModel.ins.setGatherCPInfo(this.message);
  }
}

export class SM_FriendRecallInfoHandler extends BaseHandler<SM_FriendRecallInfo> {
  override action() {
    GatherOfflinePlayerModel.ins.setFriendRecallInfo(this.message);
  }
}
