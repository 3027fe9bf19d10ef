import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { CM_LearnGenius, CM_ResetGenius } from 'com/zkProtocol/genius';
import {
  CM_BreakRestOne,
  CM_BuyGuard,
  CM_DispatchGuard,
  CM_DispatchGuardUnlock,
  CM_GainGuardDispatchReward,
  CM_Guard_OpenGrid,
  CM_GuardBattleOn,
  CM_GuardBattleSideOn,
  CM_GuardBreak,
  CM_GuardBreakStarUp,
  CM_GuardDispatchModUp,
  CM_GuardLevelUp,
  CM_GuardStarUp,
  CM_OpenDispatchGrid,
  CM_RefreshGuardPark,
  CM_ReleaseGuard,
  CM_RestoreGuard,
  CM_SelectWishfulGuard,
} from 'com/zkProtocol/guard';
import { single } from 'engine';

const NO_POST = -1;

/** What the guard screens ask the server. They check costs and locks themselves. */
export class GuardProtocol extends BaseProtocol {
  static get ins() {
    return single(GuardProtocol);
  }

  /** `index` is the place of the offer in the shop. */
  Req_CM_BuyGuard(index: number) {
    this.request(CM_BuyGuard, { index });
  }
  Req_CM_RefreshGuardPark(type: number) {
    this.request(CM_RefreshGuardPark, { type });
  }
  sendCM_SelectWishfulGuard(wishGuardId: number) {
    this.request(CM_SelectWishfulGuard, { wishGuardId });
  }
  Req_CM_Guard_OpenGrid() {
    this.request(CM_Guard_OpenGrid);
  }
  Req_CM_ReleaseGuard(objectId: long) {
    this.request(CM_ReleaseGuard, { objectId });
  }

  /** `index` is the battle position. */
  Req_CM_GuardBattleOn(objId: long, index: number) {
    this.request(CM_GuardBattleOn, { objId, index });
  }
  reqBattleSideOn(objId: long, sideObjId: long) {
    this.request(CM_GuardBattleSideOn, { objId, sideObjId });
  }

  Req_CM_GuardLevelUp(objId: long) {
    this.request(CM_GuardLevelUp, { objId });
  }
  /** `consumeId` is the spare copy that it costs. */
  Req_CM_GuardStarUp(objId: long, consumeId: long) {
    this.request(CM_GuardStarUp, { objId, consumeId });
  }
  Req_CM_RestoreGuard(objId: long) {
    this.request(CM_RestoreGuard, { objId });
  }
  reqGuardBreak(objId: long) {
    this.request(CM_GuardBreak, { objId });
  }
  reqGuardBreakStarUp(objId: long, consumeId: long) {
    this.request(CM_GuardBreakStarUp, { objId, consumeId });
  }
  /** Resets one entry of its breaks. */
  reqBreakRestOne(objId: long, index: number) {
    this.request(CM_BreakRestOne, { objId, index });
  }

  Req_CM_DispatchGuard(posId: number, objectId: long) {
    this.request(CM_DispatchGuard, { posId, objectId });
  }
  Req_CM_GainGuardDispatchReward() {
    this.request(CM_GainGuardDispatchReward);
  }
  reqGuardDispatchModUp() {
    this.request(CM_GuardDispatchModUp);
  }
  reqOpenDispatchGrid(posId = NO_POST) {
    this.request(CM_OpenDispatchGrid, posId === NO_POST ? {} : { posId });
  }
  /** `type` is the id of the map. */
  reqDispatchGuardMapUnlock(type: number) {
    this.request(CM_DispatchGuardUnlock, { type });
  }

  reqLearnGenius(guardId: long, geniusId: number) {
    this.request(CM_LearnGenius, { guardId, geniusId });
  }
  reqResetGenius(guardId: long) {
    this.request(CM_ResetGenius, { guardId });
  }
}
