/*
 * Takes the server's messages about the tug of war and hands their fields to the model, which
 * stores them and tells the listeners. Each handler makes one call and keeps no state of its own.
 * Season times go to `ArenaModel` instead, from which `TugWarControl` learns of changes by event.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { ArenaModel } from 'com/game/arena/model/ArenaModel';
import type { SM_SeasonOpenAndEndTime } from 'com/zkProtocol/seasontime';
import type {
  SM_ChangeTugOfWarLevel,
  SM_FreshTugOfWarTarget,
  SM_OpenTugOfWarRank,
  SM_TugOfWarArrangeInfo,
  SM_TugOfWarChallengeResult,
  SM_TugOfWarFreshCount,
  SM_TugOfWarRecords,
  SM_TugOfWarTeam,
} from 'com/zkProtocol/tugofwar';
import { TugWarControl } from './TugWarControl';

/**
 * A function and not a constant, so that the control is looked up when a message arrives and not
 * while the modules load.
 */
const model = () => TugWarControl.ins.GetModel();

export class SM_TugOfWarArrangeInfoHandler extends BaseHandler<SM_TugOfWarArrangeInfo> {
  override action() {
    const { type, arrangeMap } = this.message;
    model().ReceiveFormationInfo(type, arrangeMap);
  }
}

export class SM_OpenTugOfWarRankHandler extends BaseHandler<SM_OpenTugOfWarRank> {
  override action() {
    const { levelId, myRank, myValue, rankNum } = this.message;
    model().ReceiveRankData(levelId, myRank, myValue, rankNum);
  }
}

export class SM_FreshTugOfWarTargetHandler extends BaseHandler<SM_FreshTugOfWarTarget> {
  override action() {
    const { targetList, useCount, freshCount, nextAddFreshTime, seasonRefreshTime, historyWin } = this.message;
    // Passed by position: both counts are plain numbers and both times are `long`, so the type
    // check would not notice a swap.
    model().ReceiveChallengeData(targetList, useCount, freshCount, nextAddFreshTime, seasonRefreshTime, historyWin);
  }
}

export class SM_TugOfWarFreshCountHandler extends BaseHandler<SM_TugOfWarFreshCount> {
  override action() {
    const { freshCount, nextAddFreshTime } = this.message;
    // Changes only the refresh count and its time; the targets and `useCount` stay as the last
    // full message left them.
    model().ReceiveFreshCount(freshCount, nextAddFreshTime);
  }
}

export class SM_ChangeTugOfWarLevelHandler extends BaseHandler<SM_ChangeTugOfWarLevel> {
  override action() {
    const { nowLevel, oldLevel } = this.message;
    model().ReceiveNewStage(nowLevel, oldLevel);
  }
}

export class SM_TugOfWarRecordsHandler extends BaseHandler<SM_TugOfWarRecords> {
  override action() {
    model().ReceiveRecord(this.message.records);
  }
}

export class SM_TugOfWarTeamHandler extends BaseHandler<SM_TugOfWarTeam> {
  override action() {
    const { index, attacker, defender } = this.message;
    // The attacker is stored as the own side, the defender as the enemy.
    model().SetBattleInfo(index, attacker, defender);
  }
}

export class SM_TugOfWarChallengeResultHandler extends BaseHandler<SM_TugOfWarChallengeResult> {
  override action() {
    const { win, myChangeScore, targetChangeScore, playerShowVo, target, tipMesgs } = this.message;
    // Does more than store: the model also leaves the fight and opens its end screen.
    model().OnFightResult(win, myChangeScore, targetChangeScore, playerShowVo, target, tipMesgs);
  }
}

/** For all modes that have seasons. */
export class SM_SeasonOpenAndEndTimeHandler extends BaseHandler<SM_SeasonOpenAndEndTime> {
  override action() {
    ArenaModel.ins.GetSeasonTimeInfo(this.message.seasonTimeMap);
  }
}
