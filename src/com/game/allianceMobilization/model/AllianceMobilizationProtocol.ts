import { OpenRequests } from 'com/common/connect/OpenRequests';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import * as wire from 'com/zkProtocol/alliancemobilize';
import { single } from 'engine';

export class AllianceMobilizationProtocol extends BaseProtocol {
  static get ins() {
    return single(AllianceMobilizationProtocol);
  }

  acceptTask(taskType: number, taskIndex: number) {
    this.request(wire.CM_AllianceMobilizeAcceptTask, { taskType, taskIndex });
  }
  refreshTask(taskType: number, taskIndex: number) {
    this.request(wire.CM_AllianceMobilizeRefreshTask, { taskType, taskIndex });
  }
  discardTask(taskType: number) {
    this.request(wire.CM_AllianceMobilizeGiveUpTask, { taskType });
  }
  /** Claims all that the war order has ready. */
  getReward() {
    this.request(wire.CM_AllianceMobilizeGainAllScoreReward);
  }
  /** Buys further acceptances. The first may be free, so the price is known once the last purchase is answered. */
  buyTaskTime(buyTimes: number) {
    if (!OpenRequests.ins.has(wire.CM_AllianceMobilizeBuyAcceptTimes))
      this.request(wire.CM_AllianceMobilizeBuyAcceptTimes, { buyTimes });
  }

  reqScoreRank(begin: number, end: number) {
    this.request(wire.CM_PlayerMobilizeScoreRank, { begin, end });
  }
  reqAllianceRank() {
    this.request(wire.CM_AllianceMobilizationRank);
  }
  reqAllianceMobiOpenInfo() {
    this.request(wire.CM_AllianceMobilizeDateInfo);
  }
  reqAllianceMobiTaskRecord() {
    this.request(wire.CM_AllianceMobilizeRecord);
  }
  /** Has the server say why the function is closed. */
  reqAllianceMobilizationReason() {
    this.request(wire.CM_AllianceMobilizationReason);
  }
}
