import type { LADDERTOURNAMENTRESOURCE } from 'ResourceSystem/csv';
import { Params } from 'app';
import type { long } from 'com/common/connect/utils/long';
import { ChatCrossServerInfo } from 'com/game/chat/model/ChatCrossServerInfo';
import { gameBus } from 'com/game/common/data/gameBus';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { GameMenuControl } from 'com/game/mainview/gamemenu/GameMenuControl';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { UserObj } from 'com/game/model/UserObj';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { TeamModel } from 'com/game/team/model/TeamModel';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { PlayerHeadVO } from 'com/zkProtocol/disguise';
import type { BattleReportLogBundleVO } from 'com/zkProtocol/fight';
import type * as wire from 'com/zkProtocol/ladder';
import { EventDispatcher, single, timer } from 'engine';
import { FighterState, LADDER_FUNCTION, LadderCamp, LadderStatus, SlotState } from '../constant/codes';
import { KFLadderControl } from '../control/KFLadderControl';
import { KFLadderBattlePlayerVO } from '../vo/KFLadderBattlePlayerVO';
import { KFLadderPlayerVo } from '../vo/KFLadderPlayerVo';
import { KFLadderReportVo } from '../vo/KFLadderReportVo';
import { KFLadderCfgObj } from './KFLadderCfgObj';
import { seasonText } from './seasonText';

const CONTESTS_FUNCTION = 30015;
const CLOSED_PLATFORMS = 96251;
const FREE_ATTEMPTS = 105804;
const ATTEMPT_PRICES = 105834;
const USUAL_PRICE = '30';
const SLOTS = 6;
const FRIEND_COLOUR = '#4BE8FF';
const FOE_COLOUR = '#FF2C3B';

type Events =
  | 'UPDATE_KF3V3_INFO'
  | 'UPDATE_KF3V3_PLAYERLIST'
  | 'UPDATE_KF3V3_PLAYERLIST1'
  | 'UPDATE_CROSS_RANK_INFO'
  | 'UPDATE_SEASON_STAGE_INFO';

/** The ladder of all servers: teams of three, whose members fight one after another. */
export class KFLadderModel extends EventDispatcher<Events> {
  static get ins() {
    return single(KFLadderModel);
  }

  ladderInfo: wire.SM_CrossLadderInfo | null = null;
  /** The ends of this season and the last one. The record calls them starts. */
  finishTime = Number.NaN;
  lastFinishTime = Number.NaN;
  extraTime = 0;
  extraGoldTime = 0;
  /** The last `LadderStatus` seen. */
  curStatue = -1;

  /** The bouts of a match are being played. */
  isInFight = false;
  curLadderBattleRing = 0;
  /** The attackers and the defenders, whichever of them the player belongs to. Only the names follow his side. */
  selfRoles: KFLadderBattlePlayerVO[] = [];
  enemyRoles: KFLadderBattlePlayerVO[] = [];
  selfTeamName = '';
  enemyTeamName = '';
  fightResult: wire.SM_CrossLadderFightResult | null = null;
  reportData: KFLadderReportVo[] | null = null;

  msgWholeRankData: wire.SM_CrossLaddeWholeRank | null = null;
  allRankData: wire.CrossLadderRankInfoVO[] = [];
  msgLastRankData: wire.SM_CrossLadderLastSeasonRank | null = null;
  lastRankData: wire.CrossLadderRankInfoVO[] = [];
  msgRankInfo: wire.SM_CrossLadderRankInfo | null = null;
  seasonStageData: wire.SM_CrossLadderSeasonRank | null = null;
  /** The latest first. */
  recordList: BattleReportLogBundleVO[] = [];

  // For the feature screens.
  matchresultMsg: wire.SM_CrossLadderMatchResult | null = null;
  makeTeamData: wire.SM_CrossLadderMakeTeam | null = null;
  isOpen = false;
  allRankIndex = 0;
  lastRankIndex = 0;
  isInScene = false;
  isOpenDanmu = true;
  isDelayToMatch = false;
  countTime = 0;
  isLog = false;
  hasRecieveData = false;

  private readonly _playerList = Array.from({ length: SLOTS }, (_, index) => new KFLadderPlayerVo(index));

  constructor() {
    super();
    gameBus.on('UP_FUNCTION_OPEN', this, this.onFunctionOpen);
  }

  get playerList(): KFLadderPlayerVo[] {
    return this._playerList;
  }
  get isMatchIng(): boolean {
    return this.countsAs(LadderStatus.MATCHING);
  }
  get isNormal(): boolean {
    return this.countsAs(LadderStatus.IDLE);
  }
  get isGameBegin(): boolean {
    return (this.ladderInfo?.closeTime.toNumber() ?? 0) > 0;
  }
  /** When the game ends, or before it when it begins; 0 without a record. */
  get getBtnTime(): number {
    return this.ladderInfo?.[this.isGameBegin ? 'closeTime' : 'openTime'].toNumber() ?? 0;
  }
  get pidArr(): unknown[] {
    return ConfigValueHelper.getArray(CLOSED_PLATFORMS);
  }
  get isClosePid(): boolean {
    return this.pidArr.some((id) => String(id) === Params.PID);
  }

  updateInfo(info: wire.SM_CrossLadderInfo) {
    this.ladderInfo = info;
    this.finishTime = info.seasonStartTime.toNumber();
    this.lastFinishTime = info.lastSeasonStartTime.toNumber();
    this.extraTime = info.extraTime;
    this.extraGoldTime = info.extraGoldTime;
    GameMenuModel.ins.setTime(LADDER_FUNCTION, info.closeTime.toNumber(), true);
    this.updateRed();
    this.event('UPDATE_KF3V3_INFO');
  }

  /** Moves the slots between waiting and matching when the status changes. */
  followStatus(status: number) {
    if (status === this.curStatue) return;
    this.curStatue = status;
    if (status === LadderStatus.IDLE) this.setAllPlayerNormal();
    if (status !== LadderStatus.MATCHING) return;
    for (const slot of this.playerList) {
      const isTaken = (slot.id?.toNumber() ?? 0) > 0;
      if (isTaken && slot.state === SlotState.WAITING) this.setState(slot, SlotState.MATCHING);
    }
  }

  getSeasonTime(): string {
    return seasonText(this.finishTime);
  }
  /** The feature screens may call it; there is no such text. */
  getLastSeasonTime() {}

  updateVo(
    index: number,
    state: number,
    id: long | null,
    serverId: number,
    name: string | null,
    score: number,
    head: PlayerHeadVO | null,
    battleScore: number,
  ) {
    const slot = this.playerList.find((each) => each.index === index);
    if (!slot) return;
    slot.id = id;
    slot.serverid = serverId;
    slot.name = name;
    slot.score = score;
    slot.headVo = head;
    slot.battleScore = battleScore;
    this.setState(slot, state);
  }

  /** Without a team only the player's own slot, the first, keeps who has been matched in it. */
  setAllPlayerNormal() {
    const hasTeam = Boolean(TeamModel.ins.m_teamInfo?.members.length);
    for (const slot of this.playerList) {
      if (slot.state !== SlotState.MATCHING) continue;
      if (hasTeam || slot.index === 0) this.setState(slot, SlotState.WAITING);
      else this.updateVo(slot.index, SlotState.WAITING, null, 0, null, 0, null, 0);
    }
  }

  resetData() {
    this.reportData = this.matchresultMsg = this.makeTeamData = this.fightResult = null;
    // In place, since screens hold on to the slots.
    for (const slot of this.playerList) Object.assign(slot, new KFLadderPlayerVo(slot.index));
    this.event('UPDATE_KF3V3_PLAYERLIST1');
  }

  getPlayerVoById(id: long | string): KFLadderPlayerVo | null {
    return this.playerList.find((slot) => slot.id?.toString() === id.toString()) ?? null;
  }
  getMyCamp(): number {
    return this.playerList.find(({ name }) => name === UserObj.ins.playerInfo.nickName)?.camp ?? 0;
  }
  getColor(name: string): string {
    const camp = this.getMyCamp();
    return this.playerList.some((slot) => slot.camp === camp && slot.name === name) ? FRIEND_COLOUR : FOE_COLOUR;
  }
  getChatMember(): ChatCrossServerInfo[] {
    const known = this.playerList.filter(({ serverid }) => serverid > 0);
    return known.map(({ id, serverid }) => new ChatCrossServerInfo(id, serverid));
  }

  makeTeam(message: wire.SM_CrossLadderMakeTeam) {
    this.makeTeamData = message;
  }
  matchResult(message: wire.SM_CrossLadderMatchResult) {
    this.matchresultMsg = message;
  }

  SetBattleInfo(attacker: wire.BattleReportTeamModelVO, defender: wire.BattleReportTeamModelVO) {
    this.curLadderBattleRing = attacker.index;
    this.selfRoles = fightersOf(attacker, LadderCamp.ATTACKER);
    this.enemyRoles = fightersOf(defender, LadderCamp.DEFENDER);
    if (holdsPlayer(attacker)) [this.selfTeamName, this.enemyTeamName] = [attacker.teamName, defender.teamName];
    if (holdsPlayer(defender)) [this.selfTeamName, this.enemyTeamName] = [defender.teamName, attacker.teamName];
  }

  updateFightResult(message: wire.SM_CrossLadderFightResult) {
    this.isInFight = false;
    this.fightResult = message;
    this.reportData = message.info ? reportRowsOf(message.info) : [];
    DungeonControl.ins.ExitDungeonMap();
    KFLadderControl.ins.closeFightView();
    KFLadderControl.ins.openEndView();
  }

  getDanCfgByScore(score = 0): LADDERTOURNAMENTRESOURCE | undefined {
    const tiers = KFLadderCfgObj.ins.getTournamentList();
    return tiers.find(({ scoreLimit }) => scoreLimit > score) ?? tiers.at(-1);
  }

  hasGetPointById(id: number): boolean {
    return this.ladderInfo?.hasDrawReward.includes(id) ?? false;
  }
  getCanGetPoitReward(id: number): boolean {
    const row = KFLadderCfgObj.ins.getPointsById(id);
    if (!row || !this.ladderInfo) return false;
    return !this.hasGetPointById(id) && row.scoreLimit <= this.ladderInfo.score;
  }
  getPointRed(): boolean {
    if (!UIOperUtil.checkOpen(CONTESTS_FUNCTION)) return false;
    return KFLadderCfgObj.ins.getPointsList().some(({ id }) => this.getCanGetPoitReward(id));
  }
  updateRed() {
    if (!this.ladderInfo) return;
    const red = Number(this.getPointRed() && this.ladderInfo.status === LadderStatus.IDLE);
    ReddotControl.ins.SetValue(ReddotConst.KFLadder_Reward, red);
    GameMenuControl.ins.setRed(LADDER_FUNCTION, red);
  }

  get baseTimes(): number {
    return ConfigValueHelper.getInteger(FREE_ATTEMPTS);
  }
  /** The price of each extra attempt, in the order of buying. */
  get costAry(): number[] {
    return (ConfigValueHelper.getString(ATTEMPT_PRICES) || USUAL_PRICE).split('|').map(Number);
  }
  getBuyTimesCost(): number {
    return this.costAry[this.ladderInfo?.buyTime ?? 0] ?? 0;
  }
  getRemainBuyTimes(): number {
    return this.costAry.length - (this.ladderInfo?.buyTime ?? 0);
  }

  updateWholeRank(message: wire.SM_CrossLaddeWholeRank) {
    this.msgWholeRankData = message;
    this.allRankData = [...message.rankInfo];
    this.event('UPDATE_CROSS_RANK_INFO');
  }
  updateLastSeasonRank(message: wire.SM_CrossLadderLastSeasonRank) {
    this.msgLastRankData = message;
    this.lastRankData = [...message.rankInfo];
  }
  updateMyLadderRank(message: wire.SM_CrossLadderRankInfo) {
    this.msgRankInfo = message;
  }

  updateSeasonStage(message: wire.SM_CrossLadderSeasonRank) {
    this.seasonStageData = message;
    this.event('UPDATE_SEASON_STAGE_INFO');
  }
  getSeasonById(season: number): wire.CrossLadderSeasonRankVO | null {
    return this.seasonStageData?.seasonRank.get(season) ?? null;
  }
  getCurSeasonId(): number {
    return this.seasonStageData?.season ?? 0;
  }

  SetRecord(records: BattleReportLogBundleVO[]) {
    this.recordList = records;
    KFLadderControl.ins.event('GET_BATTLE_RECORD');
  }
  GetRecord(): BattleReportLogBundleVO[] {
    return this.recordList;
  }

  /** While a screen counts down to a match, the ladder is both idle and matching. */
  private countsAs(status: number): boolean {
    return this.ladderInfo !== null && (this.ladderInfo.status === status || this.countTime > 0);
  }

  private setState(slot: KFLadderPlayerVo, state: number) {
    slot.state = state;
    timer.callLater(this, this.announceSlots);
  }
  private announceSlots() {
    this.event('UPDATE_KF3V3_PLAYERLIST');
  }

  private onFunctionOpen(ids: readonly number[], isFirst: boolean) {
    if (!isFirst && ids.includes(CONTESTS_FUNCTION)) this.updateRed();
  }
}

function holdsPlayer({ member }: wire.BattleReportTeamModelVO): boolean {
  return member.some((each) => each && UserObj.ins.checkIsMyPlayer(each.id));
}

function fightersOf({ member, fightIndex }: wire.BattleReportTeamModelVO, camp: number): KFLadderBattlePlayerVO[] {
  const stateAt = (index: number) => {
    if (index === fightIndex) return FighterState.FIGHTING;
    return index < fightIndex ? FighterState.HAS_FOUGHT : FighterState.WAITING;
  };
  return member.flatMap((each, i) =>
    each ? [KFLadderBattlePlayerVO.GenerateFromServerData(each, camp, i, stateAt(i))] : [],
  );
}

function reportRowsOf({ attacker, defender, winNumMap }: wire.FightPanelInfo): KFLadderReportVo[] {
  const toRow = ({ id, name, serverId, playerHeadVO }: wire.CrossLadderMatchVO, camp: number) => {
    const row = new KFLadderReportVo();
    row.id = id;
    row.camp = camp;
    row.name = name;
    row.serverId = serverId;
    row.headVo = playerHeadVO;
    row.winNum = winNumMap.get(id.toString()) ?? 0;
    return row;
  };
  return [
    ...attacker.map((member) => toRow(member, LadderCamp.ATTACKER)),
    ...defender.map((member) => toRow(member, LadderCamp.DEFENDER)),
  ];
}
