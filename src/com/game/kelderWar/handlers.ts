import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { ServerNoticeHandler } from 'com/game/notice/handlers';
import { ToolKit } from 'com/utils/ToolKit';
import type {
  SM_AllianceCityInfo,
  SM_AllianceCountryMallInfo,
  SM_AllianceCountryWarInfo,
  SM_AllianceCountryWarRank,
  SM_AllianceRewardBuffInfo,
  SM_AllianceWarInspire,
  SM_BattleResult,
  SM_ChallengeRecord,
  SM_EnterBattle,
  SM_KelderWarPlayerRank,
  SM_ServerRank,
  SM_UpdateAllianceCityInfo,
  SM_UpdateKelderCityInfo,
  SM_UpdateMyCityInfo,
  SM_UpdateScore,
} from 'com/zkProtocol/alliancecountrywar';
import { Handler } from 'engine';
import { KelderWarControl } from './control/KelderWarControl';
import { KelderWarCfgObj } from './model/KelderWarCfgObj';

const model = () => KelderWarControl.ins.model;

export class SM_AllianceCountryWarInfoHandler extends BaseHandler<SM_AllianceCountryWarInfo> {
  override action() {
    model().initData(this.message);
    model().setButtonTime();
  }
}

export class SM_AllianceCityInfoHandler extends BaseHandler<SM_AllianceCityInfo> {
  override action() {
    model().initCityInfoData(this.message);
  }
}

export class SM_UpdateAllianceCityInfoHandler extends BaseHandler<SM_UpdateAllianceCityInfo> {
  override action() {
    model().updateCityInfo(this.message);
  }
}

export class SM_UpdateMyCityInfoHandler extends BaseHandler<SM_UpdateMyCityInfo> {
  override action() {
    model().updateMyCityInfo(this.message);
  }
}

export class SM_UpdateKelderCityInfoHandler extends BaseHandler<SM_UpdateKelderCityInfo> {
  override action() {
    model().kelderCityInfo = this.message;
  }
}

export class SM_UpdateScoreHandler extends BaseHandler<SM_UpdateScore> {
  override action() {
    model().score = this.message.score;
  }
}

export class SM_AllianceWarInspireHandler extends BaseHandler<SM_AllianceWarInspire> {
  override action() {
    model().inspireValue = this.message.inspireValue;
  }
}

export class SM_EnterBattleHandler extends BaseHandler<SM_EnterBattle> {
  override action() {
    const control = KelderWarControl.ins;
    const city = control.model.challengeVo;
    if (!city || !KelderWarCfgObj.ins.getCityDataByLayoutId(city.id)) return;
    const collect = (notice: unknown) => control.addAllMsg.push(notice);
    ServerNoticeHandler.onAddGoods = Handler.create(null, collect, null, false);
    control.openBattlePanel();
  }
}

export class SM_BattleResultHandler extends BaseHandler<SM_BattleResult> {
  override action() {
    model().resultMsg = this.message;
    KelderWarControl.ins.updateBattlePanel();
  }
}

export class SM_ChallengeRecordHandler extends BaseHandler<SM_ChallengeRecord> {
  override action() {
    KelderWarControl.ins.updateSituationPanel(this.message);
  }
}

export class SM_AllianceCountryWarRankHandler extends BaseHandler<SM_AllianceCountryWarRank> {
  override action() {
    model().allianceRankMsg = this.message;
  }
}

export class SM_KelderWarPlayerRankHandler extends BaseHandler<SM_KelderWarPlayerRank> {
  override action() {
    model().playerRankMsg = this.message;
  }
}

export class SM_ServerRankHandler extends BaseHandler<SM_ServerRank> {
  override action() {
    model().serverRankMsg = this.message;
  }
}

export class SM_AllianceRewardBuffInfoHandler extends BaseHandler<SM_AllianceRewardBuffInfo> {
  override action() {
    model().buffStopTime = this.message.duration.toNumber() + ToolKit.getServerTimeMS();
    model().buffMsg = this.message;
  }
}

export class SM_AllianceCountryMallInfoHandler extends BaseHandler<SM_AllianceCountryMallInfo> {
  override action() {
    model().setBuyInfo(this.message);
  }
}
