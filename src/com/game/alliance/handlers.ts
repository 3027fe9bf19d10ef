import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { UIManager } from 'com/f1/ui/UIManager';
import type {
  SM_AllianceDynamicInfo,
  SM_AllianceList,
  SM_AssistList,
  SM_CreateAllianceFail,
  SM_GetApplyList,
  SM_ViewAlliance,
} from 'com/zkProtocol/alliance';
import type { SM_AllianceCalenderInfo } from 'com/zkProtocol/alliancecalendar';
import type { SM_AllianceTaskMainInfo } from 'com/zkProtocol/alliancetask';
import type { SM_AllianceTreasureInfo, SM_PlayerAllianceTreasureInfo } from 'com/zkProtocol/alliancetreasure';
import type {
  SM_AllianceCompetitionArrangePanel,
  SM_AllianceCompetitionEnrollPanel,
  SM_AllianceCompetitionFightPanel,
  SM_AllianceCompetitionFightResultPanel,
  SM_AllianceCompetitionFightUpdate,
  SM_AllianceCompetitionGroupPanel,
  SM_AllianceCompetitionInfo,
  SM_AllianceCompetitionLogPanel,
  SM_AllianceCompetitionMatchPanel,
  SM_AllianceCompetitionRewardPanel,
  SM_AllianceCompetitionSchedulePanel,
} from 'com/zkProtocol/competition';
import type {
  SM_AllianceTaskInfo,
  SM_AllianceTaskScoreReward,
  SM_AllianceTaskScoreUpdate,
} from 'com/zkProtocol/newalliancetask';
import type { SM_AllianceGVGRank, SM_AllianceRank } from 'com/zkProtocol/rank';
import { AllianceControl } from './control/AllianceControl';
import { AllianceEvent } from './event/AllianceEvent';
import { AllianceModel } from './model/AllianceModel';

export class SM_AllianceListHandler extends BaseHandler<SM_AllianceList> {
  override action() {
    AllianceModel.ins.updataApplyInfo(this.message.type, this.message.allianceList);
  }
}

export class SM_CreateAllianceFailHandler extends BaseHandler<SM_CreateAllianceFail> {
  override action() {
    AllianceControl.ins.onCreateAllianceFail(this.message);
  }
}

export class SM_GetApplyListHandler extends BaseHandler<SM_GetApplyList> {
  override action() {
    AllianceModel.ins.applyList = this.message.applyList;
    AllianceControl.ins.refreshAllianceApplyPlayerListPanel();
    AllianceControl.ins.updateAllianceMainPanel();
  }
}

export class SM_ViewAllianceHandler extends BaseHandler<SM_ViewAlliance> {
  override action() {
    UIManager.ins.openModuleByName('sub.alliance.view.AllianceRankInfoPanel', '', this.message);
  }
}

export class SM_AllianceRankHandler extends BaseHandler<SM_AllianceRank> {
  override action() {
    AllianceModel.ins.myAllianceRankNum = this.message.rank;
    AllianceModel.ins.addRankVo(this.message.rankVOS);
  }
}

export class SM_AllianceDynamicInfoHandler extends BaseHandler<SM_AllianceDynamicInfo> {
  override action() {
    AllianceModel.ins.dynamicInfo = this.message.allianceDynamicVoList;
    AllianceControl.ins.event('UPDATA_DYNAMIC');
  }
}

export class SM_AllianceCalenderInfoHandler extends BaseHandler<SM_AllianceCalenderInfo> {
  override action() {
    AllianceModel.ins.calenderList = this.message.calenderList;
    AllianceControl.ins.event('ALLIANCE_ACT_CALENDAR');
  }
}

export class SM_AssistListHandler extends BaseHandler<SM_AssistList> {
  override action() {
    AllianceModel.ins.parseAllianceAssistInfos(this.message.assistVoList);
    AllianceControl.ins.event('on_assist');
    AllianceControl.ins.refreshAllianceTaskPanel();
  }
}

export class SM_AllianceTaskMainInfoHandler extends BaseHandler<SM_AllianceTaskMainInfo> {
  override action() {
    AllianceModel.ins.allianceTaskMainInfo = this.message;
    AllianceControl.ins.refreshAllianceTaskPanel();
  }
}

export class SM_AllianceTaskInfoHandler extends BaseHandler<SM_AllianceTaskInfo> {
  override action() {
    AllianceModel.ins.allianceTaskInfo = this.message;
    AllianceControl.ins.event('TASK_LIST');
    BadgeMgr.ins.updateBadgeState(BadgeEnum.AllianceTask);
  }
}

export class SM_AllianceTaskScoreUpdateHandler extends BaseHandler<SM_AllianceTaskScoreUpdate> {
  override action() {
    AllianceModel.ins.updataScore(this.message.score);
  }
}

export class SM_AllianceTaskScoreRewardHandler extends BaseHandler<SM_AllianceTaskScoreReward> {
  override action() {
    AllianceModel.ins.updataScoreReward(this.message.rewardList);
  }
}

export class SM_AllianceTreasureInfoHandler extends BaseHandler<SM_AllianceTreasureInfo> {
  override action() {
    AllianceModel.ins.allianceTreasureInfo = this.message;
    BadgeMgr.ins.updateBadgeState(BadgeEnum.AllianceTreasure);
    AllianceControl.ins.event('UPDATA_TREASUREINFO');
  }
}

export class SM_PlayerAllianceTreasureInfoHandler extends BaseHandler<SM_PlayerAllianceTreasureInfo> {
  override action() {
    AllianceModel.ins.playerTreasureInfo = this.message;
    BadgeMgr.ins.updateBadgeState(BadgeEnum.AllianceTreasure);
    AllianceControl.ins.event('UPDATA_TREASUREINFO');
  }
}

export class SM_AllianceCompetitionInfoHandler extends BaseHandler<SM_AllianceCompetitionInfo> {
  override action() {
    AllianceModel.ins.competitionInfo = this.message;
    AllianceModel.ins.routeFightMap.clear();
    AllianceControl.ins.event('COMPETITIONINFO_INFO_UP');
    BadgeMgr.ins.updateRedByEnum(BadgeEnum.AllianceGvgApply);
  }
}

export class SM_AllianceCompetitionEnrollPanelHandler extends BaseHandler<SM_AllianceCompetitionEnrollPanel> {
  override action() {
    AllianceModel.ins.routeMap = this.message.routeMap;
    AllianceControl.ins.event('ENROLL_INFO_UP');
  }
}

export class SM_AllianceCompetitionArrangePanelHandler extends BaseHandler<SM_AllianceCompetitionArrangePanel> {
  override action() {
    AllianceModel.ins.detailRouteMap = this.message.routeMap;
    AllianceModel.ins.myRoute = this.message.myRoute;
    AllianceControl.ins.event('DETAIL_ENROLL_INFO_UP');
  }
}

export class SM_AllianceCompetitionMatchPanelHandler extends BaseHandler<SM_AllianceCompetitionMatchPanel> {
  override action() {
    AllianceModel.ins.teamList = this.message.teamList;
    AllianceControl.ins.event('ALL_TEAMLIST_INFO_UP');
  }
}

export class SM_AllianceCompetitionFightPanelHandler extends BaseHandler<SM_AllianceCompetitionFightPanel> {
  override action() {
    const model = AllianceModel.ins;
    const { roundId, attackerTeam, defenderTeam, myRoute, routeFightMap } = this.message;
    model.roundId = roundId;
    model.attackerTeam = attackerTeam;
    model.defenderTeam = defenderTeam;
    model.fightMyRoute = myRoute;
    model.routeFightMap.clear();
    for (const [route, { fightList }] of routeFightMap)
      for (const fight of fightList) model.setRouteFight(route, fight);
    model.initRouteFightMap = routeFightMap;
    AllianceControl.ins.event('FIGHT_INIT_INFO_UP');
  }
}

export class SM_AllianceCompetitionFightUpdateHandler extends BaseHandler<SM_AllianceCompetitionFightUpdate> {
  override action() {
    const { route, fightVO } = this.message;
    if (fightVO) AllianceModel.ins.setRouteFight(route, fightVO);
    AllianceControl.ins.event(AllianceEvent.FIGHT_INFO_UP, this.message);
  }
}

export class SM_AllianceCompetitionGroupPanelHandler extends BaseHandler<SM_AllianceCompetitionGroupPanel> {
  override action() {
    AllianceModel.ins.statList = this.message.statList;
    AllianceControl.ins.event('STATLIST_INFO_UP');
  }
}

export class SM_AllianceCompetitionSchedulePanelHandler extends BaseHandler<SM_AllianceCompetitionSchedulePanel> {
  override action() {
    AllianceModel.ins.scheduleMap = this.message.scheduleMap;
    AllianceControl.ins.event('SCHEDULE_INFO_UP');
  }
}

export class SM_AllianceCompetitionLogPanelHandler extends BaseHandler<SM_AllianceCompetitionLogPanel> {
  override action() {
    AllianceModel.ins.routeLogs = this.message.logList;
    AllianceControl.ins.event('GVG_LOG_UP');
  }
}

export class SM_AllianceCompetitionFightResultPanelHandler extends BaseHandler<SM_AllianceCompetitionFightResultPanel> {
  override action() {
    AllianceModel.ins.fightResult = this.message;
    AllianceControl.ins.openFightGvgResultPanel();
  }
}

export class SM_AllianceCompetitionRewardPanelHandler extends BaseHandler<SM_AllianceCompetitionRewardPanel> {
  override action() {
    AllianceControl.ins.openFightGvgGameResultPanel(this.message);
  }
}

export class SM_AllianceGVGRankHandler extends BaseHandler<SM_AllianceGVGRank> {
  override action() {
    AllianceModel.ins.gvgRankVOs = this.message.rankVOS;
    AllianceModel.ins.gvgRankSelfVO = this.message.selfVO;
    AllianceControl.ins.event('GVG_RANK_UP');
  }
}
