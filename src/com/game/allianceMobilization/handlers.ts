/*
 * Hands the server's mobilisation messages to `AllianceMobilizationModel`, one handler class for
 * each message. The handlers keep nothing themselves: `action` reads the typed `message` of the
 * base class, and the model stores it, updates the red dots where needed and tells the screens
 * through its events. Apart from the dates, the records and the rankings, the model drops what
 * comes before the first `SM_AllianceTaskMobilizeInfo`.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type * as wire from 'com/zkProtocol/alliancemobilize';
import { AllianceMobilizationModel } from './model/AllianceMobilizationModel';

export class SM_AllianceMobilizeDateInfoHandler extends BaseHandler<wire.SM_AllianceMobilizeDateInfo> {
  override action() {
    AllianceMobilizationModel.ins.setFuncOpenInfo(this.message);
  }
}

export class SM_AllianceTaskMobilizeInfoHandler extends BaseHandler<wire.SM_AllianceTaskMobilizeInfo> {
  override action() {
    console.log('宗门动员协议-------------------');
    // The model keeps this very object and later messages alter it, so a console that expands it
    // late shows newer values.
    console.log(this.message);
    AllianceMobilizationModel.ins.updateInfo(this.message);
  }
}

export class SM_AllianceMobilizeAcceptTimesUpdateHandler extends BaseHandler<wire.SM_AllianceMobilizeAcceptTimesUpdate> {
  override action() {
    console.log('宗门次数更新----------------');
    console.log(this.message);
    AllianceMobilizationModel.ins.updateAcceptTimes(this.message);
  }
}

export class SM_AllianceMobilizeAcceptTaskHandler extends BaseHandler<wire.SM_AllianceMobilizeAcceptTask> {
  override action() {
    AllianceMobilizationModel.ins.updateAcceptTask(this.message);
  }
}

export class SM_AllianceMobilizeRefreshTaskHandler extends BaseHandler<wire.SM_AllianceMobilizeRefreshTask> {
  override action() {
    AllianceMobilizationModel.ins.refreshTask(this.message);
  }
}

export class SM_AllianceMobilizeGiveUpTaskHandler extends BaseHandler<wire.SM_AllianceMobilizeGiveUpTask> {
  override action() {
    AllianceMobilizationModel.ins.giveUpTask(this.message);
  }
}

export class SM_AllianceMobilizeGiveUpPublicTaskHandler extends BaseHandler<wire.SM_AllianceMobilizeGiveUpPublicTask> {
  override action() {
    // The model goes by the player whom this message names, whereas a public task given up through
    // the handler above is the player's own.
    AllianceMobilizationModel.ins.giveUpPublicTask(this.message);
  }
}

export class SM_AllianceMobilizeFinishTaskHandler extends BaseHandler<wire.SM_AllianceMobilizeFinishTask> {
  override action() {
    // Concerns the accepted public task of whichever member is named; the personal task advances
    // through `updateMyTask` instead.
    AllianceMobilizationModel.ins.updateTaskFinish(this.message);
  }
}

export class SM_AllianceMobilizeScoreUpdateHandler extends BaseHandler<wire.SM_AllianceMobilizeScoreUpdate> {
  override action() {
    AllianceMobilizationModel.ins.updateScore(this.message);
  }
}

export class SM_AllianceMobilizeGainAllScoreRewardHandler extends BaseHandler<wire.SM_AllianceMobilizeGainAllScoreReward> {
  override action() {
    AllianceMobilizationModel.ins.updateWarorderReward(this.message);
  }
}

export class SM_AllianceMobilizeRecordHandler extends BaseHandler<wire.SM_AllianceMobilizeRecord> {
  override action() {
    AllianceMobilizationModel.ins.updateTaskRecord(this.message);
  }
}

export class SM_PlayerMobilizeScoreRankHandler extends BaseHandler<wire.SM_PlayerMobilizeScoreRank> {
  override action() {
    AllianceMobilizationModel.ins.updateRankInfo(this.message);
  }
}

export class SM_AllianceMobilizationRankHandler extends BaseHandler<wire.SM_AllianceMobilizationRank> {
  override action() {
    // Unlike the players' ranking, which is kept in the order received, this list is sorted by the
    // model.
    AllianceMobilizationModel.ins.updateAllianceRankInfo(this.message);
  }
}
