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
  /** Buys further acceptances, of which the first may be free. */
  buyTaskTime(buyTimes: number) {
    this.request(wire.CM_AllianceMobilizeBuyAcceptTimes, { buyTimes }, true);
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
