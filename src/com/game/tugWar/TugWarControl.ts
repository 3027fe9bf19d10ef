/*
 * Runs the tug of war on the client: it decides whether the mode is valid, opens and closes its
 * screens and sends its formations. It owns the `TugWarModel`, which raises its events on this
 * control, and the `TugWarProtocol` for the requests. Changes of the function, the season or the
 * held guards come in through the listeners set in the constructor. An edit runs from
 * `OpenSelectGuardPanel`, which has the model copy a formation, to `ReqSetFormation`, which sends
 * that copy.
 */
import type { long } from 'com/common/connect/utils/long';
import { UIManager } from 'com/f1/ui/UIManager';
import { SeasonType } from 'com/game/arena/constant/ArenaConst';
import { ArenaEvent } from 'com/game/arena/model/ArenaEvent';
import { ArenaModel } from 'com/game/arena/model/ArenaModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { GuardModel } from 'com/game/guard/model/GuardModel';
import { RankType } from 'com/game/rank/constant/RankType';
import { RankControl } from 'com/game/rank/control/RankControl';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { TugOfWarClientArrangeVO } from 'com/zkProtocol/packet';
import { EventDispatcher, single } from 'engine';
import { FormationType, TEAMS, TUG_FUNCTION } from './constant/TugWarConst';
import { TugWarModel } from './TugWarModel';
import { TugWarProtocol } from './TugWarProtocol';

const SCREENS = 'sub.tugWar.';
const CLOSED_WITH_MODE = [
  'TugWarChallengePanel',
  'TugWarFormationPanel',
  'TugWarAttackPanel',
  'TugWarSelectGuardPanel',
  'TugWarLogPanel',
  'TugWarRewardPanel',
];
const RANKS_ASKED = 50;

type Events = 'GET_FORMATION_INFO' | 'GET_RANK_INFO' | 'GET_CHALLENGE_INFO' | 'GET_RECORDS' | 'GET_BATTLE_INFO';

/** The tug of war: three teams of guards against three. */
export class TugWarControl extends EventDispatcher<Events> {
  static get ins() {
    return single(TugWarControl);
  }

  /**
   * Built right after `super()`, when `protocol` is not set yet, so the model's constructor may
   * only keep the reference that it is given.
   */
  private readonly model: TugWarModel = new TugWarModel(this);
  private readonly protocol = new TugWarProtocol();

  constructor() {
    super();
    gameBus.on('UP_FUNCTION_OPEN', this, this.OnFunctionOpen);
    gameBus.on('BUTTON_CLOSE', this, this.OnFunctionClose);
    ArenaModel.ins.on(ArenaEvent.UPDATA_SEASON_TIME_INFO, this, this.OnSeasonTimeUpdate);
    GuardModel.ins.on('UPDATE_GUARDBAGUPDATE', this, this.UpdateFormationDot);
    // Covers the case that the mode is already valid when the control is made; later openings come
    // through `UP_FUNCTION_OPEN`.
    this.OnTugWarOpen();
  }

  GetModel(): TugWarModel {
    return this.model;
  }
  GetProtocol(): TugWarProtocol {
    return this.protocol;
  }

  IsFunctionValid(): boolean {
    // Both conditions are needed: an open function outside the season is still invalid, and then
    // the model keeps the challenge dot dark.
    return UIOperUtil.checkOpen(TUG_FUNCTION) && ArenaModel.ins.IsInValidTime(SeasonType.TUG_OF_WAR);
  }

  OnTugWarOpen() {
    if (!this.IsFunctionValid()) return;
    this.reqRanking();
    this.protocol.ReqRecord();
  }
  OnFunctionOpen(ids: readonly number[]) {
    if (ids.includes(TUG_FUNCTION)) this.OnTugWarOpen();
  }
  OnFunctionClose(id: number) {
    if (id === TUG_FUNCTION) this.OnFunctionUnvalid();
  }
  OnSeasonTimeUpdate(type: number) {
    if (type !== SeasonType.TUG_OF_WAR || this.IsFunctionValid()) return;
    console.error('the tug of war is out of season');
    this.OnFunctionUnvalid();
  }
  OnFunctionUnvalid() {
    for (const screen of CLOSED_WITH_MODE) close(screen);
    this.model.UpdateReddotDot();
  }
  UpdateFormationDot() {
    this.model.UpdateReddotDot();
  }

  OpenChallengePanel() {
    // The panel does not wait for the answer; the formation comes later, announced by
    // `GET_FORMATION_INFO`.
    this.protocol.ReqFormation(FormationType.ATTACK);
    open('TugWarChallengePanel');
  }
  OpenRecordPanel() {
    this.model.ResetReadDefenseRecordNum();
    ReddotControl.ins.SetValue(ReddotConst.ARENA_TUGWAR_DEFENSE_RECORD, 0);
    open('TugWarLogPanel');
  }
  OpenSelectGuardPanel(type: number, team: number) {
    // The copy and the team are set before the screen opens. Each opening copies the stored
    // formation afresh, so edits that were not sent are dropped.
    this.model.BeginSimulate(type);
    this.model.teamIndex = team;
    open('TugWarSelectGuardPanel');
  }
  OpenFormationPanel() {
    open('TugWarFormationPanel');
  }
  OpenAttackPanel() {
    open('TugWarAttackPanel');
  }
  OpenRewardPanel() {
    open('TugWarRewardPanel');
  }
  OpenWatchTeamPanel() {
    open('TugWarWatchTeamPanel');
  }
  OpenNewStagePanel() {
    open('TugWarStagePanel');
  }
  OpenFightPanel() {
    open('TugWarFightPanel');
  }
  CloseFightPanel() {
    close('TugWarFightPanel');
  }
  OpenFightEndPanel() {
    open('TugWarFightEndPanel');
  }
  OpenShopPanel() {
    UIManager.ins.openModuleByName('sub.advanceBattleSoulShop.view.AdvanceBattleSoulShopPanel');
  }

  reqRanking() {
    RankControl.ins.ReqRankData(RankType.TUG_WAR_RANK, 1, RANKS_ASKED);
  }
  /** Saves the formation that is being edited. */
  ReqSetFormation() {
    const { formationType, simulateTeamMap } = this.model;
    // A team without an entry is sent with an empty map, so the message still names every team.
    this.sendFormation(formationType, (team) => simulateTeamMap.get(team) ?? new Map());
  }
  ReqSwapAttackTeamFormation(a: number, b: number) {
    // For a = 1 and b = 3 this is {1: 3, 3: 1}: team 1 is sent with the guards of team 3 and the
    // other way round, while team 2 has no entry and keeps its own. The stored formation does not
    // change here.
    const swapped = { [a]: b, [b]: a };
    const { ATTACK } = FormationType;
    this.sendFormation(ATTACK, (team) => this.model.GetTeamGuardIdMap(ATTACK, swapped[team] ?? team));
  }

  /**
   * Sends the whole formation in one request, asking `guardsOf` for each team in `TEAMS`, so a
   * caller must supply the unchanged teams too.
   */
  private sendFormation(type: number, guardsOf: (team: number) => Map<number, long>) {
    const arranged = (team: number) => {
      const arrangement = new TugOfWarClientArrangeVO();
      arrangement.guardIdMap = guardsOf(team);
      return arrangement;
    };
    this.protocol.ReqSetFormation(type, new Map(TEAMS.map((team) => [team, arranged(team)])));
  }
}

function open(screen: string) {
  UIManager.ins.openModuleByName(SCREENS + screen);
}

function close(screen: string) {
  UIManager.ins.closeModuleByName(SCREENS + screen);
}
