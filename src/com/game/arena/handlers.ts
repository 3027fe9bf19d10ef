import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { UIManager } from 'com/f1/ui/UIManager';
import { CommonModel } from 'com/game/common/CommonModel';
import type {
  SM_ArenaBuyTime,
  SM_ArenaDetailInfo,
  SM_ArenaPKResult,
  SM_ChallengeTarget,
  SM_ResChallengedLog,
} from 'com/zkProtocol/arena';
import { ArenaControl } from './control/ArenaControl';
import { ArenaEvent } from './model/ArenaEvent';
import { ArenaModel } from './model/ArenaModel';

export class SM_ArenaDetailInfoHandler extends BaseHandler<SM_ArenaDetailInfo> {
  override action() {
    const model = ArenaModel.ins;
    model.buyCount = this.message.buyTime;
    model.historyWin = this.message.historyWin;
    model.updataArenaBaseInfo(this.message);
    BadgeMgr.ins.updateRedByEnum(BadgeEnum.DailyRew);
    BadgeMgr.ins.updateRedByEnum(BadgeEnum.SeasonRew);
    CommonModel.ins.event('CONDITION_CHANGE');
  }
}

export class SM_ArenaPKResultHandler extends BaseHandler<SM_ArenaPKResult> {
  override action() {
    ArenaModel.ins.updataMatchInfo(this.message);
    ArenaControl.ins.openArenaFightResultPanel();
    CommonModel.ins.event('CONDITION_CHANGE');
  }
}

export class SM_ArenaBuyTimeHandler extends BaseHandler<SM_ArenaBuyTime> {
  override action() {
    ArenaModel.ins.buyCount = this.message.buyTime;
    ArenaModel.ins.updataUseTime(this.message.availableUseTime);
  }
}

export class SM_ChallengeTargetHandler extends BaseHandler<SM_ChallengeTarget> {
  override action() {
    console.log('SM_ChallengeTarget', this.message);
    ArenaModel.ins.challengeList = this.message.challenges;
    ArenaModel.ins.event(ArenaEvent.UPDATA_CHALLENGE);
  }
}

export class SM_ResChallengedLogHandler extends BaseHandler<SM_ResChallengedLog> {
  override action() {
    console.log('挑战记录', this.message);
    ArenaModel.ins.challengedLog = this.message;
    UIManager.ins.openModuleByName('sub.arena.view.ArenaLogPanel');
  }
}
