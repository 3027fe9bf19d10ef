import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type * as wire from 'com/zkProtocol/ladder';
import { LadderStatus } from './constant/codes';
import { KFLadderControl } from './control/KFLadderControl';
import { KFLadderModel } from './model/KFLadderModel';

export class SM_CrossLadderInfoHandler extends BaseHandler<wire.SM_CrossLadderInfo> {
  override action() {
    const model = KFLadderModel.ins;
    const { status } = this.message;
    if (model.isLog) model.hasRecieveData = true;
    model.updateInfo(this.message);
    if (status === LadderStatus.FIGHTING) {
      model.isInFight = true;
      KFLadderControl.ins.getReport();
    }
    model.followStatus(status);
  }
}

export class SM_BattleReportTeamModelHandler extends BaseHandler<wire.SM_BattleReportTeamModel> {
  override action() {
    const { attacker, defender } = this.message;
    if (attacker && defender) KFLadderModel.ins.SetBattleInfo(attacker, defender);
  }
}

export class SM_CrossLadderFightResultHandler extends BaseHandler<wire.SM_CrossLadderFightResult> {
  override action() {
    KFLadderModel.ins.updateFightResult(this.message);
  }
}

export class SM_CrossLadderWholeRankHandler extends BaseHandler<wire.SM_CrossLaddeWholeRank> {
  override action() {
    KFLadderModel.ins.updateWholeRank(this.message);
    KFLadderControl.ins.updateWholeRank();
  }
}

export class SM_CrossLadderLastSeasonRankHandler extends BaseHandler<wire.SM_CrossLadderLastSeasonRank> {
  override action() {
    KFLadderModel.ins.updateLastSeasonRank(this.message);
    KFLadderControl.ins.updateLastRank();
  }
}

export class SM_CrossLadderRankInfoHandler extends BaseHandler<wire.SM_CrossLadderRankInfo> {
  override action() {
    KFLadderModel.ins.updateMyLadderRank(this.message);
    KFLadderControl.ins.updateMyLadderRank();
  }
}

export class SM_CrossLadderSeasonRankHandler extends BaseHandler<wire.SM_CrossLadderSeasonRank> {
  override action() {
    KFLadderModel.ins.updateSeasonStage(this.message);
  }
}

export class SM_CrossLadderReportLogHandler extends BaseHandler<wire.SM_CrossLadderReportLog> {
  override action() {
    KFLadderModel.ins.SetRecord(this.message.bundleVOList.reverse());
  }
}

// The ladder record and the teams of each bout tell all that these two do.

export class SM_CrossLadderMatchResultHandler extends BaseHandler<wire.SM_CrossLadderMatchResult> {}

export class SM_CrossLadderMakeTeamHandler extends BaseHandler<wire.SM_CrossLadderMakeTeam> {}
