import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type {
  CrossHeroPlayerInfoVo,
  SM_HeroGroupAchieveReward,
  SM_HeroGroupBattleResult,
  SM_HeroGroupLog,
  SM_HeroGroupNewSeason,
  SM_HeroGroupNoticeChange,
  SM_HeroGroupPanel,
  SM_HeroGroupQuickChallenge,
  SM_HeroGroupRank,
  SM_HeroGroupSimpleInfo,
} from 'com/zkProtocol/herogroup';
import { PeakMatchControl } from './control/PeakMatchControl';
import { PeakMatchPlayerVO } from './vo/PeakMatchPlayerVO';

const model = () => PeakMatchControl.ins.GetModel();

export class SM_HeroGroupPanelHandler extends BaseHandler<SM_HeroGroupPanel> {
  override action() {
    const {
      topPlayerVos,
      challengePlayerVos,
      energy,
      refreshCount,
      nextAddEnergyTime,
      achieveRewards,
      myRank,
      dayEndTime,
      weekEndTime,
    } = this.message;
    model().ReceiveMainInfo(
      topPlayerVos,
      challengePlayerVos,
      energy,
      refreshCount,
      nextAddEnergyTime.toNumber(),
      achieveRewards,
      myRank,
      dayEndTime.toNumber(),
      weekEndTime.toNumber(),
    );
  }
}

export class SM_HeroGroupBattleResultHandler extends BaseHandler<SM_HeroGroupBattleResult> {
  override action() {
    const { result, targetPlayerInfoVo, rewardItems, myRank } = this.message;
    model().ReceiveChallege(result, challenged(targetPlayerInfoVo), rewardItems, myRank);
  }
}

export class SM_HeroGroupQuickChallengeHandler extends BaseHandler<SM_HeroGroupQuickChallenge> {
  override action() {
    const { success, challengePlayerInfo, rewardItems, quickTime } = this.message;
    if (success) model().ReceiveQuickChallege(challenged(challengePlayerInfo), rewardItems, quickTime);
    else PeakMatchControl.ins.OnRefreshNotice();
  }
}

export class SM_HeroGroupSimpleInfoHandler extends BaseHandler<SM_HeroGroupSimpleInfo> {
  override action() {
    const { energy, refreshCount, nextAddEnergyTime } = this.message;
    model().ReceiveTicket(energy, refreshCount, nextAddEnergyTime.toNumber());
  }
}

export class SM_HeroGroupRankHandler extends BaseHandler<SM_HeroGroupRank> {
  override action() {
    const { begin, end, rankMap, myRank } = this.message;
    model().ReceiveRank(begin, end, rankMap, myRank);
  }
}

export class SM_HeroGroupLogHandler extends BaseHandler<SM_HeroGroupLog> {
  override action() {
    model().ReceiveLog(this.message.challengeLogVOS.reverse());
  }
}

export class SM_HeroGroupAchieveRewardHandler extends BaseHandler<SM_HeroGroupAchieveReward> {
  override action() {
    model().ReceiveAchieveReward(this.message.achieveRewards);
  }
}

export class SM_HeroGroupNewSeasonHandler extends BaseHandler<SM_HeroGroupNewSeason> {
  override action() {
    PeakMatchControl.ins.event('CROSS_DAY_OR_SEASON');
  }
}

export class SM_HeroGroupNoticeChangeHandler extends BaseHandler<SM_HeroGroupNoticeChange> {
  override action() {
    PeakMatchControl.ins.OnRefreshNotice();
  }
}

/** Results do not name the opponent's rank. */
function challenged(opponent: CrossHeroPlayerInfoVo | null): PeakMatchPlayerVO {
  return PeakMatchPlayerVO.GenerateFromServerInfo(opponent, model().challengeTargetRank);
}
