/*
 * Sends the requests of the tug of war; the methods return nothing, and what the server answers
 * reaches `TugWarModel` through the message handlers.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import type { TugOfWarClientArrangeVO } from 'com/zkProtocol/packet';
import {
  CM_FreshTugOfWarTarget,
  CM_TugOfWarArrange,
  CM_TugOfWarArrangeInfo,
  CM_TugOfWarChallenge,
  CM_TugOfWarRecords,
} from 'com/zkProtocol/tugofwar';

export class TugWarProtocol extends BaseProtocol {
  ReqRecord() {
    this.request(CM_TugOfWarRecords);
  }
  ReqFormation(type: number) {
    this.request(CM_TugOfWarArrangeInfo, { type });
  }
  /**
   * `arrangeMap` is keyed by team and stands for the whole formation; `TugWarControl` fills in all
   * teams, also those left unchanged.
   */
  ReqSetFormation(type: number, arrangeMap: Map<number, TugOfWarClientArrangeVO>) {
    this.request(CM_TugOfWarArrange, { type, arrangeMap });
  }
  ReqRefreshTarget() {
    this.request(CM_FreshTugOfWarTarget, {}, true);
  }
  ReqChallenge(playerId: long, server: number) {
    this.request(CM_TugOfWarChallenge, { playerId, server });
  }
}
