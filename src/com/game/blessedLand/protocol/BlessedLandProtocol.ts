/*
 * Turns each action on the blessed land into one request: a method names the message class and
 * hands its fields to the inherited request. The methods return nothing and keep no state, so a
 * caller cannot read an outcome from the call itself.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import {
  CM_BlessedLandAutoDispatcher,
  CM_BlessedLandFind,
  CM_BlessedLandFindRefresh,
  CM_BlessedLandGoto,
  CM_BlessedLandGrab,
  CM_BlessedLandHireWorker,
  CM_BlessedLandPanel,
  CM_BlessedLandRecall,
  CM_BlessedLandRecord,
  CM_BlessedLandRefresh,
  CM_BlessedLandReward,
  CM_BlessedLandWorker,
} from 'com/zkProtocol/blessedland';

export class BlessedLandProtocol extends BaseProtocol {
  cmBlessedLandPanel() {
    this.request(CM_BlessedLandPanel);
  }
  cmBlessedLandGoto(account: string) {
    this.request(CM_BlessedLandGoto, { account });
  }
  cmBlessedLandHireWorker() {
    this.request(CM_BlessedLandHireWorker);
  }
  cmBlessedLandFind() {
    this.request(CM_BlessedLandFind);
  }
  cmBlessedLandFindRefresh() {
    this.request(CM_BlessedLandFindRefresh);
  }
  /** Sends workers to a spot, on any land. */
  cmBlessedLandGrab(targetAccount: string, workerCount: number, objectId: long) {
    this.request(CM_BlessedLandGrab, { targetAccount, workerCount, objectId });
  }
  /**
   * A spot is named by the account of its land together with its objectId, the same pair that
   * cmBlessedLandGrab takes.
   */
  cmBlessedLandRecall(targetAccount: string, objectId: long) {
    this.request(CM_BlessedLandRecall, { targetAccount, objectId });
  }
  cmBlessedLandRefresh(isFree = false) {
    this.request(CM_BlessedLandRefresh, { isFree });
  }
  cmBlessedLandWorker() {
    this.request(CM_BlessedLandWorker);
  }
  cmBlessedLandRecord() {
    this.request(CM_BlessedLandRecord);
  }
  cmBlessedLandReward() {
    this.request(CM_BlessedLandReward);
  }
  /**
   * The state is 1 for on and 2 for off, as BlessedLandDelegateModel sends it. The map goes from
   * kind to worker count and is sent along in both cases.
   */
  tosBlessedLandAutoDispatcher(state: number, autoSettings: Map<number, number>) {
    this.request(CM_BlessedLandAutoDispatcher, { state, autoSettings });
  }
}
