/*
 * Opens the screens of the two arenas and decides whether each arena is available, which takes an
 * open function and a running season; the model asks this for its red dots. Two events drive the
 * rest: an opened function fetches the ranking, and a change of season time updates dots and
 * closes screens. This module and the model import each other, which works because each reaches
 * for the other's instance only inside methods.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { SeasonType } from 'com/game/arena/constant/ArenaConst';
import { ArenaEvent } from 'com/game/arena/model/ArenaEvent';
import { ArenaModel } from 'com/game/arena/model/ArenaModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { RankType } from 'com/game/rank/constant/RankType';
import { RankControl } from 'com/game/rank/control/RankControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { single } from 'engine';
import { ArenaFunction } from '../constants';
import { ArenaNewModel } from '../model/ArenaNewModel';

const SCREENS = 'sub.arenaNew.view.';
const CLOSED_WITH_SEASON = [
  'ArenaCopyNewChallengePanel',
  'ArenaNewChallengePanel',
  'ArenaNewLogPanel',
  'ArenaNewRewardPanel',
];
const RANKS_ASKED = 50;

/** The champion arena and its copy, which runs beside it with a season of its own. */
export class ArenaNewControl {
  static get ins() {
    return single(ArenaNewControl);
  }

  /**
   * Nothing here removes the two listeners, so a second instance would answer each event twice.
   */
  constructor() {
    gameBus.on('UP_FUNCTION_OPEN', this, this.OnFunctionOpen);
    ArenaModel.ins.on(ArenaEvent.UPDATA_SEASON_TIME_INFO, this, this.OnSeasonTimeUpdate);
  }

  IsFunctionValid(): boolean {
    return UIOperUtil.checkOpen(ArenaFunction.CHAMPION) && ArenaModel.ins.IsInValidTime(SeasonType.CHAMPION);
  }
  IsCopyFunctionValid(): boolean {
    return UIOperUtil.checkOpen(ArenaFunction.COPY) && ArenaModel.ins.IsInValidTime(SeasonType.COPY);
  }

  OnFunctionOpen(ids: readonly number[]) {
    // Ids without the champion arena's ask for nothing, and neither does an opening outside the
    // season.
    if (!ids.includes(ArenaFunction.CHAMPION) || !this.IsFunctionValid()) return;
    RankControl.ins.ReqRankData(RankType.ARENA_NEW, 1, RANKS_ASKED);
  }
  OnSeasonTimeUpdate(type: number) {
    if (type !== SeasonType.CHAMPION) return;
    // Comes before the early return, since the dots follow the season both ways: they may light up
    // when it starts and must go out when it ends.
    ArenaNewModel.ins.UpdateReddot();
    if (this.IsFunctionValid()) return;
    for (const name of CLOSED_WITH_SEASON) UIManager.ins.closeModuleByName(SCREENS + name);
  }

  OpenArenaChallenge() {
    open('ArenaNewChallengePanel');
  }
  OpenArenaFightRecord() {
    ArenaNewModel.ins.OnReadDefenseLog();
    open('ArenaNewLogPanel');
  }
  OpenArenaKingList() {
    open('ArenaNewRankPanel');
  }
  OpenArenaStage() {
    open('ArenaNewStagePanel');
  }
  OpenArenaReward() {
    open('ArenaNewRewardPanel');
  }
  /** Of either arena. */
  openArenaFightResult() {
    open('ArenaNewFightResult');
  }
  /** Has no effect: screens buy tickets with the requests. */
  OpenTicketBuy() {}

  OpenCopyArenaChallenge() {
    open('ArenaCopyNewChallengePanel');
  }
  CopyOpenArenaFightRecord() {
    ArenaNewModel.ins.CopyOnReadDefenseLog();
    open('ArenaCopyNewLogPanel');
  }
  OpenCopyArenaReward() {
    open('ArenaCopyNewRewardPanel');
  }
  OpenShopPanel() {
    open('ArenaCopyNewShopPanel');
  }
}

/**
 * Completes the name, so 'ArenaNewLogPanel' becomes 'sub.arenaNew.view.ArenaNewLogPanel'. Within
 * this module it hides the browser's global open.
 */
function open(name: string) {
  UIManager.ins.openModuleByName(SCREENS + name);
}
